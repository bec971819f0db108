/*
 * Brings one guest into the world through Townsfolk, dresses them, walks them along given corners
 * and sends them home on Dispose. GoAsync and TurnToAsync move the body a little each frame, by
 * speeds scaled with the clock's Delta, and GoAsync asks RoundBarriers for a detour before each
 * step. Mishaps hooks into the same resident and body: while it reports IsBeaten the walk waits,
 * then goes on towards the same corner.
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Traffic;
using Quillon;
using Quillon.Maths;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inhabitants.Extras;

/// <summary>Somebody who comes for one errand and then leaves the world again.</summary>
public sealed class Extra : IDisposable
{
    private const float TurnSpeed = 400; // degrees a second
    private const float Reached = 0.15f, Hurry = 2; // metres, and metres a second

    private readonly Townsfolk _townsfolk;
    private readonly FrameTasks _tasks;
    private readonly Clock _time;
    private readonly Roadway? _roadway;
    private readonly Resident _who;
    private readonly Mishaps _mishaps;

    /// <param name="roadway">Null in a room, where nobody walks about.</param>
    public Extra(Townsfolk townsfolk, FrameTasks tasks, Clock time, Roadway? roadway = null)
    {
        (_townsfolk, _tasks, _time, _roadway) = (townsfolk, tasks, time, roadway);
        // The order matters: Person is looked up through Body's network id, and Mishaps takes both
        // and hooks itself onto the resident at once.
        Body = new(townsfolk.Invite());
        _who = (Resident)Person;
        _mishaps = new(_who, Body, tasks, time, roadway);
    }

    public Inhabitant Body { get; }

    /// <summary>Has been struck, and can't go on yet.</summary>
    public bool IsBeaten => _mishaps.IsBeaten;

    public uint NetId => Body.Networked.NetId;
    /// <summary>
    /// Looked up by network id on each read and assumed to be found, so read it only while they are
    /// in the world.
    /// </summary>
    public Person Person => _townsfolk.Find(NetId)!;
    public SyncDataFromServer.ServerSide State => Body.Networked.Object.Get<SyncDataFromServer>().Server;

    public void Dress(Uniform uniform) => Look.Show(Underneath(), uniform.ToSet());

    /// <summary>Clothes of their own, each with the number of its colour.</summary>
    public void Wear(params ReadOnlySpan<(EGeometry Part, uint Item, uint Color)> clothes)
    {
        var worn = Underneath();
        // An entry replaces whatever Underneath has for that part, and of two entries for one part
        // the later wins. The set begins afresh with each call, so clothes from an earlier one
        // aren't in it.
        foreach (var (part, item, color) in clothes)
            worn[part] = new ItemData(item, 1, InventoryCellMetadata.Create(new ClothesCellMetadata(color)), null);
        Look.Show(worn, null);
    }

    /// <summary>From corner to corner, and round cars and players between them; stands at the last one.</summary>
    public async Task GoAsync(IEnumerable<Vector3> corners, float speed, CancellationToken token)
    {
        foreach (var corner in corners)
        {
            // Measured anew on each pass from where the body is now, so neither a detour nor a
            // wait needs to be remembered. Height counts in this distance too.
            for (var way = corner - Body.Position; way.Length() > Reached; way = corner - Body.Position)
            {
                if (IsBeaten || (speed < Hurry && StopsForPlayer()))
                {
                    // The wait is needed here as well: nothing in this branch brings them nearer,
                    // so the loop would otherwise spin within one frame.
                    await _tasks.NextFrame(token: token);
                    continue;
                }

                var next = RoundBarriers(corner);
                var heading = HeadingTo(next);
                Body.MoveTo(Smooth.MoveTowards(Body.Position, next, speed * _time.Delta), Turned(heading));
                Body.ShowWalking(heading, speed);
                await _tasks.NextFrame(token: token);
            }
        }

        Body.ShowStanding();
    }

    /// <summary>
    /// Does more than answer: when it returns true, it has already made them stand and turned them
    /// a little towards their partner. A convoyer walks on regardless.
    /// </summary>
    private bool StopsForPlayer()
    {
        if (_who.Partner is not { } player || Body.Networked.Object.Get<SyncDataFromServer>().ConvoyData.State == EConvoyState.Convoyer)
            return false;

        Body.ShowStanding();
        Body.MoveTo(Body.Position, Turned(HeadingTo(player.Position)));
        return true;
    }

    /// <summary>The next step towards a goal: past the nearer end or the nearer side of a car or a player between.</summary>
    private Vector3 RoundBarriers(Vector3 goal)
    {
        const float Berth = Steering.Shoulders + 0.2f;
        if (_roadway is null)
            return goal;

        var (place, towards) = (Body.Place, new Vector2(goal.X, goal.Z));
        foreach (var thing in _roadway.BarriersNear(place))
        {
            // Where both ends coincide there is no direction, and normalizing a zero vector would
            // give NaN, so a fixed axis stands in.
            var (middle, ahead) = ((thing.From + thing.To) / 2, thing.From == thing.To ? Vector2.UnitY : Vector2.Normalize(thing.To - thing.From));
            var (width, length) = (thing.Radius + Berth, Vector2.Distance(middle, thing.To) + thing.Radius + Berth);
            // First comes the line down the length, crossed by those who go from side to side,
            // then the one over the width, for those who go lengthwise. The first barrier in the
            // way decides; the next is looked at on a later frame, from the new place.
            if ((Past(middle, ahead, length, width) ?? Past(middle, new(ahead.Y, -ahead.X), width, length)) is { } corner)
                return new(corner.X, Body.Position.Y, corner.Y);
        }

        return goal;

        // The end of a line that they would cross, or null.
        Vector2? Past(Vector2 middle, Vector2 along, float half, float aside)
        {
            var across = new Vector2(along.Y, -along.X);
            var (from, to) = (Seen(place), Seen(towards));
            // X is the distance across the line, Y the distance along it. From (-1, 0) to (3, 2)
            // the signs of X differ, the crossing comes at 1 / 4 of the way, and Y is 0.5 there,
            // which is in the way if half is more than that.
            if (!(from.X * to.X < 0 && MathF.Abs(float.Lerp(from.Y, to.Y, from.X / (from.X - to.X))) < half))
                return null;

            // Beside the barrier the corner lies on their own side, so they walk along it; beyond
            // its end the corner lies on the goal's side, which leads them round.
            var side = MathF.Abs(from.Y) < half - Berth ? from.X : to.X;
            return middle + along * MathF.CopySign(half, from.Y + to.Y) + across * MathF.CopySign(aside, side);

            Vector2 Seen(Vector2 at) => new(Vector2.Dot(at - middle, across), Vector2.Dot(at - middle, along));
        }
    }

    public async Task TurnToAsync(Vector3 place, CancellationToken token)
    {
        // The heading is worked out once, as they turn on the spot. Within one degree it is done,
        // without waiting a frame if they face there already.
        for (var heading = HeadingTo(place); MathF.Abs(Smooth.DeltaAngle(Body.Heading, heading)) > 1; await _tasks.NextFrame(token: token))
            Body.MoveTo(Body.Position, Turned(heading));
    }

    public void Dispose() => _townsfolk.SendHome(Body.Networked);

    private CustomizationBehaviour Look => Body.Networked.Object.Get<CustomizationBehaviour>();

    private Dictionary<EGeometry, ItemData> Underneath()
    {
        var isWoman = State.Gender == CustomizationBehaviour.EGender.Female;
        return new()
        {
            [EGeometry.Head] = Piece(isWoman ? 1206u : 1202), [EGeometry.Hair] = Piece(isWoman ? 1304u : 1301), [EGeometry.Shirt] = Piece(1701),
        };

        static ItemData Piece(uint id) => new(id, 1, default, null);
    }

    /// <summary>
    /// Degrees from +Z towards +X: a place straight along +X gives 90.
    /// </summary>
    private float HeadingTo(Vector3 place) => float.RadiansToDegrees(MathF.Atan2(place.X - Body.Position.X, place.Z - Body.Position.Z));
    /// <summary>
    /// One frame's share of the turn, such as 8 degrees when Delta is 0.02.
    /// </summary>
    private float Turned(float heading) => Smooth.MoveTowardsAngle(Body.Heading, heading, TurnSpeed * _time.Delta);
}
