using Quillon.Assets;

namespace Korvane.Game.Meta.RealEstate;

/// <summary>How the realtor presents a kind of homes.</summary>
/// <param name="RealtorBg">Its picture.</param>
public sealed record RealEstateClass(uint Id, AssetReference RealtorBg, string ShortNameKey);

public sealed record RealEstateServiceConfig
{
    public IReadOnlyDictionary<uint, RealEstateClass> Classes { get; init; } = new Dictionary<uint, RealEstateClass>();
}
