using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>How somebody has moved, as far as it counts for what is believed next.</summary>
internal sealed class Pace
{
    private const float FastestOnFoot = 12, Reserve = 60; // metres a second; metres that somebody may catch up on, or fly when a car has hit them
    private const float Crawl = 1, Roll = 20; // the same of who lies there
    private const double ToRestSeconds = 5, GoalSeconds = 120, SameGoalSeconds = 5, ToSettleSeconds = 60;
    private const float FallShare = 0.1f; // of the way down counts
    private const float RoomReach = 16, RoomHeight = 8, GoalReach = 15, Sinks = 1, Settles = 30; // metres

    private float _credit = Reserve; // metres that are still believed at once
    private double _heard, _goalEnds, _looked, _hovers;
    private double? _liesSince;
    private Vector3 _goal;
    private (Vector3 Place, double At) _setDown;
    private float _height;

    // Three parts of the player, who would be searched for them with each step. They are there from the spawn on.
    public NetworkCommonProvider Place { get; set; } = null!;
    public SyncDataFromServer State { get; set; } = null!;
    public PossibilitySyncData Rights { get; set; } = null!;

    /// <summary>Since when nothing else was heard than what can't be. Null for nearly everybody.</summary>
    public double? RefusedSince { get; set; }

    public bool IsReported { get; set; }

    /// <summary>Where they were built, and stand until their city has loaded.</summary>
    public Vector3 Start { get; set; }

    /// <summary>They stand on ground that the world has chosen.</summary>
    public void SetDown(Vector3 place, double now) => _setDown = (place, now);

    /// <summary>What is wrong there is no fault of theirs.</summary>
    public bool WasSetDownNear(Vector3 place, double now) =>
        now - _setDown.At < ToSettleSeconds && ((place - _setDown.Place) with { Y = 0 }).Length() < Settles;

    /// <summary>Those who look at vehicles stay at the dealer's door.</summary>
    public bool HasRoom => Place.CurrentInterior is { SceneName.Length: > 0, Type: not EDimensionType.VehicleShop };

    /// <summary>They have been in the room that they have, and not yet where the world has led them from there.</summary>
    public bool IsInside { get; private set; }

    /// <summary>The world has sent them somewhere, which is the one leap that counts.</summary>
    public void ExpectAt(Vector3 goal, double now)
    {
        (_goal, _goalEnds) = (goal, now + GoalSeconds);
        SetDown(goal, now);
    }

    /// <summary>No way leads elsewhere any more.</summary>
    public void ExpectInRoom() => (IsInside, _goalEnds) = (false, 0);

    /// <summary>Rooms lie below the door that they belong to, and the next one not far away.</summary>
    public bool TryEnterRoom(Vector3 place)
    {
        var way = place - Place.CurrentInterior.SpawnPosition + Vector3.UnitY * InteriorTemplates.Depth;
        if (MathF.Abs(way.Y) >= RoomHeight || (way with { Y = 0 }).Length() >= RoomReach)
            return false;

        return IsInside = true;
    }

    /// <summary>Older news may still come after the first from there.</summary>
    public bool TryArrive(Vector3 place, double now)
    {
        if (now > _goalEnds || Vector3.Distance(_goal, place) > GoalReach)
            return false;

        (_goalEnds, IsInside) = (Math.Min(_goalEnds, now + SameGoalSeconds), false);
        SetDown(place, now);
        return true;
    }

    public bool TryGo(Vector3 way, double now)
    {
        _liesSince = State.IsKnocked ? _liesSince ?? now : null;
        var (speed, most) = now - _liesSince > ToRestSeconds ? (Crawl, Roll) : (FastestOnFoot, Reserve);
        _credit = Math.Min(_credit + (float)(now - _heard) * speed, most);
        _heard = now;
        var cost = (way with { Y = 0 }).Length() + (way.Y < 0 ? -way.Y * FallShare : way.Y);
        if (cost > _credit)
            return false;

        _credit -= cost;
        return true;
    }

    /// <summary>Seconds up there without falling. They are forgotten slowly, or whoever was put down would be up again at once.</summary>
    public double Hover(bool isHigh, float height, double now)
    {
        const double LongestSilence = 3, Forgotten = 0.05; // the first in seconds, the second of each
        var seconds = Math.Min(now - _looked, LongestSilence);
        _looked = now;
        if (isHigh && height >= _height - Sinks)
            return _hovers += seconds;

        (_height, _hovers) = (height, Math.Max(_hovers - seconds * Forgotten, 0));
        return 0;
    }
}
