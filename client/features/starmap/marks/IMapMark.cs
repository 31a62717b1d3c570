/// <summary>Something that stands over a point of the star map: a component at the root of a template whose part "content" can be moved aside.</summary>
public interface IMapMark;
