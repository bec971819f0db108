/*
 * Puts a name together from two remainders of the body's number, with nothing stored, so the
 * lists' order and length decide every name.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>What those who live here are called.</summary>
public static class TownNames
{
    private static readonly string[] _women = ["Alba", "Bruna", "Clio", "Dora", "Elin", "Fanny", "Greta", "Ilse", "Mara", "Nives", "Orsola"];
    private static readonly string[] _men = ["Anton", "Beppe", "Carlo", "Dario", "Egon", "Falko", "Gino", "Ivo", "Marko", "Nico", "Otto"];
    private static readonly string[] _families =
        ["Ancora", "Barca", "Corda", "Dogana", "Faro", "Gabbian", "Lanterna", "Molo", "Perla", "Rema", "Sardell", "Tramont", "Vela"];

    /// <summary>Always the same for the same body.</summary>
    public static string Of(SyncDataFromServer body)
    {
        var first = body.Gender == CustomizationBehaviour.EGender.Female ? _women : _men;
        // Number 25 gives 25 % 11 = 3 and 25 % 13 = 12: Dora Vela or Dario Vela. As 11 and 13
        // share no factor, pairs repeat only after 143 numbers.
        return $"{first[body.OrderedPlayerId % first.Length]} {_families[body.OrderedPlayerId % _families.Length]}";
    }
}
