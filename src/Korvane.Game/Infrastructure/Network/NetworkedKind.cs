using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>
/// A kind of networked object that a feature brings. Its number is made of the name of its main part, as calls and messages
/// get theirs, so that nobody has to hand out numbers.
/// </summary>
/// <param name="Build">The networked parts only. What can be seen comes with the feature's content.</param>
public sealed record NetworkedKind(ENetworkObject Kind, Func<GameObject> Build)
{
    /// <param name="addMore">Further networked parts, such as a transform.</param>
    public static NetworkedKind Of<T>(Action<GameObject>? addMore = null) where T : NetworkComponent, new() => new(NumberOf<T>(), () =>
    {
        var built = new GameObject(typeof(T).Name);
        built.Add<NetworkObject>();
        built.Add<T>();
        addMore?.Invoke(built);
        return built;
    });

    public static ENetworkObject NumberOf<T>() where T : NetworkComponent => Numbers<T>.Own;

    private static class Numbers<T>
    {
        private const uint AboveThoseOfTheList = 1u << 31;

        public static readonly ENetworkObject Own = (ENetworkObject)(AboveThoseOfTheList | WireHash.Of(typeof(T).FullName!));
    }
}
