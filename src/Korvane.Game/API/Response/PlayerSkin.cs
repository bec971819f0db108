/*
 * Describes a character's look as a gender and, for each slot of body or clothing, a numeric id
 * with a text variant. Every member is nullable, so a default PlayerSkin means that nothing is
 * set, and an id of 0 stays distinct from a missing one. As a record struct it is copied on
 * assignment and compared member by member, so two skins with equal values are equal.
 */
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.API.Response;

public record struct PlayerSkin
{
    public CustomizationBehaviour.EGender? Gender { get; set; }
    public uint? HeadId { get; set; }
    public string? HeadVariant { get; set; }
    public uint? HairId { get; set; }
    public string? HairVariant { get; set; }
    public uint? TorsId { get; set; }
    public string? TorsVariant { get; set; }
    public uint? LegId { get; set; }
    public string? LegVariant { get; set; }
    public uint? FootId { get; set; }
    public string? FootVariant { get; set; }
    public uint? ShirtId { get; set; }
    public string? ShirtVariant { get; set; }
    public uint? AccessoriesId { get; set; }
    public string? AccessoriesVariant { get; set; }
    public uint? ArmorId { get; set; }
    public string? ArmorVariant { get; set; }
    public uint? MaskId { get; set; }
    public string? MaskVariant { get; set; }
    public uint? GlovesId { get; set; }
    public string? GlovesVariant { get; set; }
    public uint? GlassesId { get; set; }
    public string? GlassesVariant { get; set; }
    public uint? WatchesId { get; set; }
    public string? WatchesVariant { get; set; }
    public uint? BraceletId { get; set; }
    public string? BraceletVariant { get; set; }
    public uint? HatId { get; set; }
    public string? HatVariant { get; set; }
    public uint? BodyId { get; set; }
    public string? BodyVariant { get; set; }
}
