namespace LocalServer;

/// <summary>Something to pay with that comes back by itself.</summary>
internal interface IGrowing
{
    int Balance(DateTimeOffset now);

    void Set(Call call, int balance);
}
