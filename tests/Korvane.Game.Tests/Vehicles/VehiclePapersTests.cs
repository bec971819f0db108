/*
 * Checks plates made from ids, sets of car parts as text and as data, and who may drive a vehicle.
 * The expected plates and texts are fixed, so a change of the formula or the format shows here.
 */
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using static Korvane.Game.Core.Vehicle.Parts.ECarPartType;

namespace Korvane.Game.Tests.Vehicles;

/// <summary>Plates, parts and who may drive.</summary>
public sealed class VehiclePapersTests
{
    [Theory]
    [InlineData(0u, "TT781BBY")]
    [InlineData(1000u, "BB184ETA")]
    [InlineData(uint.MaxValue, "BP926XTY")]
    public void A_plate_is_the_same_on_every_machine(uint id, string plate) => Assert.Equal(plate, VehiclePlate.Generate(id));

    /// <summary>
    /// A part of a kind already worn takes its place, and a new kind goes to the end. In bought
    /// text, empty, unknown or malformed pairs such as Hood:1:2 are skipped.
    /// </summary>
    [Theory]
    [InlineData("Body:3;Wheel:7;", "Wheel:2", "Body:3;Wheel:2;")]
    [InlineData("Body:3;", "rubbish;;Hood:1:2;Spoiler:4", "Body:3;Spoiler:4;")]
    public void New_parts_replace_those_of_their_kind(string worn, string bought, string expected) =>
        Assert.Equal(expected, CarPartsSet.FromString(worn).Expand(bought).ToString());

    /// <summary>
    /// Unlike Expand, FromString throws, on an unknown kind as on an id that is no number.
    /// </summary>
    [Theory]
    [InlineData("Sail:1")]
    [InlineData("Body:first")]
    public void A_pair_without_sense_is_refused(string text) => Assert.Throws<FormatException>(() => CarPartsSet.FromString(text));

    [Fact]
    public void Parts_come_back_from_the_garage_as_they_went_there()
    {
        // The id 0 must survive the way too and not count as no part.
        var set = new CarPartsSet([new(Body, 3), new(RearBumper, 0), new(Skirt, 9)]);

        var back = CarPartsSet.FromData(set.ToData().ToVehiclePartsResponse().ToPartsData());

        Assert.Equal(set.SelectedParts, back.SelectedParts);
    }

    [Theory]
    [InlineData(false, 7u, 0u, 0u, true, Label = "the owner")]
    [InlineData(false, 8u, 0u, 0u, true, Label = "has a key")]
    [InlineData(false, 9u, 7u, 5u, false, Label = "a faction with the owner's number")]
    [InlineData(true, 9u, 7u, 3u, true, Label = "a member")]
    [InlineData(true, 9u, 7u, 2u, false, Label = "too low a rank")]
    [InlineData(true, 7u, 0u, 5u, false, Label = "a person with the faction's number")]
    public void Only_some_may_drive_until_they_are_let(bool isOfFaction, uint character, uint faction, uint rank, bool may)
    {
        // The owner is number 7, a person or a faction by the flag; 3 is the lowest rank that may
        // drive, and 8 holds a key.
        var (ownership, user) = (new VehicleOwnership(new(7, isOfFaction, false, 3, [8])), new VehicleUser(character, faction, rank));
        Assert.Equal(may, ownership.IsDriver(user));

        // A temporary driver is let by character id, whatever faction or rank says.
        ownership.AddTemporaryDriver(character);
        Assert.True(ownership.IsDriver(user));
    }
}
