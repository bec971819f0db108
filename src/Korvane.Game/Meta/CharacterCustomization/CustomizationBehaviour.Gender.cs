/*
 * Fixes the gender numbers; None equals default, which FittingRoomService.Gender gives without a
 * player.
 */
namespace Korvane.Game.Meta.CharacterCustomization;

public partial class CustomizationBehaviour
{
    public enum EGender
    {
        None = 0,
        Male = 1,
        Female = 2,
        Other = 3,
    }
}
