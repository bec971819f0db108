/*
 * Checks how voice room names are read: whether the cell and radius in a name lie near a player,
 * and which dimension the name belongs to. Names in another form are answered with false, not with
 * an exception.
 */
using System.Numerics;
using Korvane.Game.Meta.VoiceChat;

namespace Korvane.Game.Tests.VoiceChat;

public sealed class VoiceRoomNameTests
{
    /// <summary>
    /// The player's place stays the same, so the name alone decides. The rows without a label each
    /// spoil the form or a number: no radius, a plus sign, a space, a trailing dot, and a radius
    /// too large for 32 bits.
    /// </summary>
    [Theory]
    [InlineData("Voice@Default {X:-3,Y:0,Z:2,R:25}", true, Label = "the neighbours' part of the city")]
    [InlineData("Voice@Default {X:-5,Y:0,Z:2,R:25}", false, Label = "too far to the west")]
    [InlineData("Voice@Default {X:-2,Y:9,Z:2,R:25}", false, Label = "in the sky")]
    [InlineData("Voice@Default {X:-2,Y:0,Z:2,R:101}", false, Label = "nobody hears that far")]
    [InlineData("Voice@Default {X:-2,Y:0,Z:2,R:0}", false)]
    [InlineData("Voice@Default {X:+2,Y:0,Z:2,R:25}", false)]
    [InlineData("Voice@Default {X: -2,Y:0,Z:2,R:25}", false)]
    [InlineData("Voice@Default {X:-2,Y:0,Z:2,R:25}.", false)]
    [InlineData("Voice@Default {X:-2,Y:0,Z:2,R:99999999999}", false)]
    [InlineData("somebody's call", false, Label = "a private line is no place")]
    public void Only_rooms_around_a_player_are_near(string room, bool isNear) =>
        Assert.Equal(isNear, VoiceRoomName.IsNear(room, new Vector3(-80, 5, 120)));

    /// <summary>
    /// The dimension has to match as a whole, so "Cafe" doesn't claim "Cafe_1". With two @ signs
    /// the part after the last one counts.
    /// </summary>
    [Theory]
    [InlineData("Voice@Default {X:0,Y:0,Z:0,R:25}", "Default", true)]
    [InlineData("Voice@Cafe_1 {X:0,Y:0,Z:0,R:25}", "Cafe", false)]
    [InlineData("Voice@Cafe@Default", "Default", true)]
    [InlineData("Voice", "Default", false)]
    public void A_room_belongs_to_one_dimension(string room, string dimension, bool belongs) =>
        Assert.Equal(belongs, VoiceRoomName.HasDimension(room, dimension));
}
