// Only a server that several worlds share asks for these.
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Who sees whom. Only a server knows.</summary>
public static class NetworkIdentityExtensions
{
    /// <summary>From the players who see the object.</summary>
    public static List<T> GetObserversOfType<T>(this NetworkObject identity) where T : class =>
        [.. identity.Observers.Select(static observer => observer.Player?.Object.Find<T>()).NoNulls()];

    /// <summary>From all that the object's owner sees.</summary>
    public static List<T> GetObservingOfType<T>(this NetworkObject identity) where T : class =>
        [.. SeenBy(identity).Select(static seen => seen.Object.Find<T>()).NoNulls()];

    /// <summary>What the object's owner sees and has a component of one of the classes.</summary>
    public static List<NetworkObject> GetObservingOfTypes(this NetworkObject identity, IReadOnlyList<Type> types) =>
        [.. SeenBy(identity).Where(seen => seen.Object.Components.Any(component => types.Any(type => type.IsInstanceOfType(component))))];

    private static IEnumerable<NetworkObject> SeenBy(NetworkObject identity) => identity.Owner?.Observing ?? [];
}
