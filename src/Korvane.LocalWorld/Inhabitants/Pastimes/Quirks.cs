/*
 * Oddities of single people: one walks in circles, one falls over a step, one waits for that fall
 * and one copies players. Stumble and Watch work together without knowing each other: Stumble
 * becomes urgent with the fall, and Watch looks through the people of the street for just that.
 * Round never ends by itself, and Watch only when its way to the post is barred.
 */
using System.Numerics;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Player.States;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Walks the same circle.</summary>
internal sealed class Round(Vector2 middle, float radius) : Pastime
{
    private int _sense = 1;
    private float _toTurn;

    public override bool GoOn(Pedestrian who, float delta)
    {
        // They stay stuck until they have got some way on, so without the five seconds they would
        // turn round again at every step.
        if ((_toTurn -= delta) < 0 && who.IsStuck)
            (_sense, _toTurn) = (-_sense, 5);

        var outward = Vector2.Normalize(who.Place - middle);
        // A point on the circle, moved 2 m along the tangent. With the middle at (0, 0), a radius
        // of 5 and the person at (0, 5), it is (2, 5). It moves on with them, and draws back
        // whoever has strayed from the circle.
        who.WalkTo(middle + outward * radius + new Vector2(outward.Y, -outward.X) * (_sense * 2), delta);
        return true;
    }
}

/// <summary>Goes to the same step as every day, and falls over it.</summary>
internal sealed class Stumble(Vector2 step) : Pastime
{
    private const float LieSeconds = 2.5f, GetUpSeconds = 2.2f, ShameSeconds = 2.2f;

    private float _seconds; // since the fall

    public override bool IsUrgent => _seconds > 0;

    public override bool GoOn(Pedestrian who, float delta)
    {
        // Once they have fallen, the distance no longer counts, or being moved would make them
        // walk in the middle of it.
        if (_seconds == 0 && Vector2.Distance(who.Place, step) > 0.4f)
        {
            who.WalkTo(step, delta);
            return !who.IsStuck;
        }

        _seconds += delta;
        // They lie until 2.5 seconds, get up until 4.7 and are ashamed until 6.9.
        if (_seconds < LieSeconds + GetUpSeconds)
            who.Body.Show(_seconds < LieSeconds ? EAnimationState.Ragdoll : EAnimationState.StandUp);
        else
            who.Body.ShowDoing("facepalm");
        return _seconds < LieSeconds + GetUpSeconds + ShameSeconds;
    }
}

/// <summary>Waits beside a step, and has a word with whoever falls over it.</summary>
internal sealed class Watch(Vector2 post, Vector2 step) : Pastime
{
    public override bool GoOn(Pedestrian who, float delta)
    {
        if (Vector2.Distance(who.Place, post) > 0.6f)
        {
            who.WalkTo(post, delta);
            return !who.IsStuck;
        }

        var hasPatient = false;
        // Anybody on this street who has fallen counts, whichever step it was.
        foreach (var other in who.Street.People)
            hasPatient |= other.Pastime is Stumble { IsUrgent: true };
        who.TurnTo(step, delta);
        who.Body.ShowDoing(hasPatient ? "talk_big" : who.Street.Time % 20 < 5 ? "watch" : "idle_arms_crossed");
        return true;
    }
}

/// <summary>Does what a player has just done, as if it were her own idea.</summary>
internal sealed class Echo(Onlooker player, string animation) : Pastime
{
    private const float Reach = 10, ThinkSeconds = 1, Seconds = 5;

    private static readonly string[] Copied = [.. Emotes.Config.Animations
        .SelectMany(static category => category.Animations).Select(static emote => emote.Id)];

    private float _seconds;

    /// <summary>Null while nobody near does anything.</summary>
    public static Pastime? Find(Pedestrian who)
    {
        if (who.Street.Onlookers.Nearest(who.Place) is not { IsOnFoot: true } player || Vector2.Distance(player.Place, who.Place) > Reach)
            return null;

        // Speech goes before an emote. What is copied is settled here, and goes on even if the
        // player stops.
        return player.IsSpeaking ? new Echo(player, "talk_big") : Array.IndexOf(Copied, player.Doing) >= 0
            ? new Echo(player, player.Doing) : null;
    }

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.TurnTo(player.Place, delta);
        who.Body.ShowDoing((_seconds += delta) < ThinkSeconds ? "listen" : animation);
        return _seconds < Seconds;
    }
}
