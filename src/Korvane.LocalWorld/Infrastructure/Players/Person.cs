using System.Numerics;
using System.Runtime.InteropServices;
using Korvane.Content.Texts;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>Somebody with a body in the city: a player, or an inhabitant for whom the world answers.</summary>
public abstract class Person
{
    /// <summary>Null before they stand in the city, and after.</summary>
    public abstract NetworkObject? Object { get; internal set; }
    public abstract Holder Holder { get; }
    public abstract uint OrderedId { get; }
    public abstract string Nickname { get; set; }

    /// <summary>The same for the screens of others: of those who live here it is a key, so that everybody reads them in their own language.</summary>
    public virtual string SentName => Nickname;

    private readonly Dictionary<Type, object> _visit = [];

    /// <summary>Gone when they leave, never saved.</summary>
    public T Visit<T>() where T : class, new() => (T)(CollectionsMarshal.GetValueRefOrAddDefault(_visit, typeof(T), out _) ??= new T());

    /// <summary>Null when they stand there.</summary>
    public Refusal? CheckReach(Vector3 place, float metres) => Vector3.Distance(Position, place) <= metres ? null : new("_tooFarAway");

    /// <summary>Near, and in the same room or outside like them.</summary>
    public Refusal? CheckReach(Person other, float metres) =>
        Object is null || other.Object is null || (Room is { } mine && other.Room is { } theirs && mine != theirs) ? new("_tooFarAway") : CheckReach(other.Position, metres);

    /// <summary>Shows why not; the result is for the reply.</summary>
    public EResult Answer(Refusal? refusal)
    {
        if (refusal is not null)
            this.Notify(ENotificationType.Warning, refusal.KeyFor?.Invoke(Holder) ?? refusal.Key, refusal.Parameters);
        return refusal?.Result ?? EResult.Success;
    }

    /// <summary>Where the world believes them to be.</summary>
    public Vector3 Position => Object?.Object.Transform.Position ?? default;

    /// <summary>
    /// Null for inhabitants, who are where they stand. In the street it is the same for all: for who came out of a room, and for who is
    /// still on the way in. Only at a dealer's one stays at the door.
    /// </summary>
    private (string?, EDimensionType, Vector3)? Room => this is not WorldPlayer ? null
        : Get<NetworkCommonProvider>().CurrentInterior is { SceneName: { Length: > 0 } scene } room
            && (room.Type == EDimensionType.VehicleShop || InteriorService.IsIndoors(Position)) ? (scene, room.Type, room.SpawnPosition) : (null, default, default);

    /// <summary>A part of the person's object, by class or interface.</summary>
    public T Get<T>() where T : class => Object?.Object.FindInChildren<T>()
        ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}, or does not stand in the city yet");
}

/// <summary>Whoever lives here pays from the city's purse, and agrees after a moment.</summary>
public sealed class Resident(NetworkObject body, uint orderedId, string name) : Person
{
    private (WorldPlayer Player, Func<bool> IsOpen)? _deal;

    public override string Nickname { get; set; } = name;
    public override string SentName => StreetNames.KeyOf(Nickname);
    public override NetworkObject? Object { get; internal set; } = body;
    public override Holder Holder => Holder.City;
    public override uint OrderedId => orderedId;

    /// <summary>Whoever moves their body hears of blows and shots. Null for those on the streets, who have one way to take them.</summary>
    public Action<NetworkHitData>? Struck { get; set; }

    /// <summary>The same of shots near by.</summary>
    public Action? Startled { get; set; }

    /// <summary>A player who has something to settle with them, for which they stop. Null while nobody has.</summary>
    public WorldPlayer? Partner
    {
        get
        {
            if (_deal is { } deal && (deal.Player.Object is null || !deal.IsOpen()))
                _deal = null;
            return _deal?.Player;
        }
    }

    /// <summary>One player at a time: others find them there anyway.</summary>
    public void Attend(WorldPlayer player, Func<bool> isOpen)
    {
        if (Partner is not { } other || other == player)
            _deal = (player, isOpen);
    }
}
