using Quillon.Maths;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>What is chosen in each list of the creation room.</summary>
public readonly record struct LookChoice(EGender Gender, int Face, int Skin, int Hair, int HairColor, int Outfit)
{
    /// <summary>Nobody starts as the same grey figure.</summary>
    public static LookChoice Invent(CreationRoomServiceConfig config, RandomSource random)
    {
        var gender = random.Range(0, 2) == 0 ? EGender.Male : EGender.Female;
        var wardrobe = config.Wardrobe[gender];
        return new LookChoice(gender, random.Range(0, wardrobe.Heads.Count), random.Range(0, config.SkinColors.Count),
            random.Range(0, wardrobe.Hairs.Count), random.Range(0, config.HairColors.Count), random.Range(0, wardrobe.Outfits.Count));
    }

    /// <summary>Lists differ between men and women, so what lies beyond the other list starts anew.</summary>
    public LookChoice Fit(CreationWardrobe wardrobe) => this with
    {
        Face = Face % wardrobe.Heads.Count,
        Hair = Hair % wardrobe.Hairs.Count,
        Outfit = Outfit % wardrobe.Outfits.Count,
    };
}
