namespace Korvane.Game.Core.Player.States;

/// <summary>A part of a clip, as shares of its length; both ends belong to it.</summary>
public readonly record struct MinMaxData(float Min, float Max)
{
    public bool Contains(float time) => time >= Min && time <= Max;
}
