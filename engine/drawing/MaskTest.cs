namespace Engine;

/// <summary>The shaped masks around an element. Each level of nesting has its own bit of the stencil; an inverted mask wants it unset.</summary>
internal readonly record struct MaskTest(int Count, int Wanted)
{
    public const int Most = 8;

    public int Bits => (1 << Count) - 1;

    /// <summary>The test for the place beyond the innermost mask.</summary>
    public MaskTest Outside => Count == 0 ? this : this with { Wanted = Wanted ^ 1 << Count - 1 };

    public MaskTest Within(bool inverted) => new(Count + 1, inverted ? Wanted : Wanted | 1 << Count);
}
