using Quillon;
using Quillon.Storage.Snapshots;

namespace Korvane.Content.Delivery;

/// <summary>
/// Where content comes from that takes long to work out. Whoever needs some says how it is made, and gets it from a bundle
/// if there is one. So a bundle that is missing, damaged or of another build only costs time.
/// </summary>
public abstract class Stock
{
    /// <summary>Has nothing, so all is made on the spot.</summary>
    public static Stock None { get; } = new Empty();

    /// <summary>The form of everything in stock. Its stamp follows all code that content is made with.</summary>
    public static Snapshot Form { get; } = new(
        typeof(Stock).Assembly, typeof(Game.Constants).Assembly, typeof(Host).Assembly, typeof(Quillon.Animation.Pose).Assembly,
        typeof(Quillon.Audio.AudioClip).Assembly, typeof(Quillon.Interface.Widget).Assembly,
        typeof(Quillon.Physics.Body).Assembly, typeof(Quillon.Rendering.Mesh).Assembly);

    /// <summary>Safe on workers, and slow enough to belong there.</summary>
    /// <param name="address">The name of the bundle, a slash, and a name of its own.</param>
    /// <param name="make">Its result is plain data, see <see cref="Snapshot"/>.</param>
    public T Get<T>(string address, Func<T> make) where T : class => Get(address, make, []);

    /// <summary>For what refers to objects that are there already.</summary>
    public virtual T Get<T>(string address, Func<T> make, IEnumerable<object> shared) where T : class
    {
        try
        {
            using var packed = Open(address);
            if (packed is not null)
                return Form.Read<T>(packed, shared);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"{address} can't be read from its bundle and is made again", e);
        }

        return make();
    }

    /// <summary>Null when it isn't in stock.</summary>
    protected virtual Stream? Open(string address) => null;

    private sealed class Empty : Stock;
}
