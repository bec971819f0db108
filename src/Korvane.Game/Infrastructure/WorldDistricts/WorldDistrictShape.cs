namespace Korvane.Game.Infrastructure.WorldDistricts;

/// <summary>A district or a location as it is drawn, before it is sorted into cells.</summary>
/// <param name="Points">x and z.</param>
/// <param name="ParentId">The district of a location.</param>
public sealed record WorldDistrictShape(string Id, IReadOnlyList<Vector2> Points, string ParentId = "")
{
    public bool IsLocation => ParentId.Length > 0;
}
