using System.Numerics;
using System.Runtime.InteropServices;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Storage;
using Quillon.Network;

namespace Korvane.LocalWorld.Players;

/// <summary>Somebody with a body in the city: a player, or an inhabitant for whom the world answers.</summary>
public abstract class Person
{
    /// <summary>Null before they stand in the city, and after.</summary>
    public abstract NetworkObject? Object { get; internal set; }
    public abstract Holder Holder { get; }
    public abstract uint OrderedId { get; }

    private readonly Dictionary<Type, object> _visit = [];

    /// <summary>Gone when they leave, never saved.</summary>
    public T Visit<T>() where T : class, new() => (T)(CollectionsMarshal.GetValueRefOrAddDefault(_visit, typeof(T), out _) ??= new T());

    public Refusal? CheckReach(Vector3 place, float metres) => Vector3.Distance(Position, place) <= metres ? null : new("_tooFarAway");

    /// <summary>Shows why not; the result is for the reply.</summary>
    public EResult Answer(Refusal? refusal)
    {
        if (refusal is not null && this is WorldPlayer { Object: not null } player)
            player.Notify(ENotificationType.Warning, refusal.Key, refusal.Parameters);
        return refusal?.Result ?? EResult.Success;
    }

    public Vector3 Position => Object?.Object.Transform.Position ?? default;

    /// <summary>A part of the person's object, by class or interface.</summary>
    public T Get<T>() where T : class => Object?.Object.FindInChildren<T>()
        ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}, or does not stand in the city yet");
}

/// <summary>Whoever lives here pays from the city's purse, and agrees after a moment.</summary>
public sealed class Resident(NetworkObject body, uint orderedId) : Person
{
    public override NetworkObject? Object { get; internal set; } = body;
    public override Holder Holder => Holder.City;
    public override uint OrderedId => orderedId;
}
