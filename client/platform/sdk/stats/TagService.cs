/*
 * Changes the player's alias and, once that has succeeded, removes the player from the cached
 * public stats, so that they are fetched anew. The answer types turn a list of tags into a lookup
 * by gamerTag.
 */
namespace Core.Platform.SDK.Stats;

/// <summary>The name by which the platform calls the player.</summary>
public sealed class TagService(PlatformService platform, IPlatformRequester requester)
{
    public Promise<EmptyResponse> UpdateAlias(string alias) => requester
        .Request<EmptyResponse>(Method.PUT, $"/tag/my?alias={Uri.EscapeDataString(alias)}", null, true)
        .Then(_ => platform.Stats.GetCache("game.public.player.").Remove(platform.User.id));
}

public sealed class AliasResponse
{
    public List<TagAlias> tags = [];

    public Dictionary<long, string> ToDictionary()
    {
        Dictionary<long, string> aliases = [];
        // A later entry for the same gamerTag wins, where Add would throw.
        foreach (var tag in tags) aliases[tag.gamerTag] = tag.alias;
        return aliases;
    }
}

public sealed class TagAlias
{
    public long gamerTag;
    public string alias = "";
}
