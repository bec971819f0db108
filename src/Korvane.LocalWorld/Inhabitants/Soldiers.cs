using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Most of those who walk in the garrison belong to it.</summary>
internal static class Soldiers
{
    private const float Share = 0.75f;

    /// <summary>Into uniform where they appear, before anybody sees them, and out of it elsewhere. Only for strangers: all others have clothes of their own.</summary>
    public static void Suit(Pedestrian person, bool isSentry)
    {
        var (look, random) = (person.Body.Networked.Object.Get<CustomizationBehaviour>(), person.Street.Random);
        var isSoldier = isSentry || person.Way.To.Block.District.Style == DistrictStyle.Barracks && !person.IsJogging && random.Chance(Share);
        if (isSoldier == look.Worn.Count > 0)
            return;

        if (!isSoldier)
        {
            look.Worn.Clear();
            return;
        }

        var isWoman = look.Object.Get<SyncDataFromServer>().Gender == CustomizationBehaviour.EGender.Female;
        look.Show(new()
        {
            [EGeometry.Head] = Piece(random.Range(0, 4) + (isWoman ? 1205 : 1201)),
            [EGeometry.Hair] = Piece(random.Range(0, 2) + (isWoman ? 1304 : 1301)),
            [EGeometry.Shirt] = Piece(1701),
        }, Uniform.Army.ToSet());

        static ItemData Piece(int id) => new((uint)id, 1, default, null);
    }
}
