/*
 * Checks two small pieces of player data: the look, which is replaced as a whole, and the
 * licences, which are asked for as a list.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Tests.Player;

public sealed class PlayerInfoTests
{
    [Fact]
    public void A_new_look_replaces_the_old_one_and_is_told_once()
    {
        var (look, changes) = (new CustomizationData { Hat = new ItemData { Id = 5 } }, 0);
        look.Changed += () => changes++;

        // Only the legs are given, so the hat must fall from 5 back to 0 instead of staying.
        // Everything is set with a single Changed.
        look.Initialize(new Dictionary<EGeometry, ItemData> { [EGeometry.Leg] = new() { Id = 7 } }, "tanned");

        Assert.Equal((1, 0u, 7u, "tanned"), (changes, look.Hat.Id, look.Legs.Id, look.BodySkinId));
    }

    [Fact]
    public void All_licences_of_a_list_are_needed()
    {
        var licences = new Licenses();
        licences.Add(ELicense.DriverB);
        // An empty list asks for nothing and is satisfied by any player.
        Assert.True(licences.Contains([]) && licences.Contains([ELicense.DriverB]));
        Assert.False(licences.Contains([ELicense.DriverB, ELicense.Gun]));
    }
}
