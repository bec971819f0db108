using Korvane.Plan;
using Quillon;
using Quillon.Storage;
using Quillon.Storage.Snapshots;

namespace Korvane.Content.Storage;

/// <summary>
/// Where content comes from that takes long to work out. Whoever needs some says how it is made, and gets it from a bundle
/// if there is one. So a bundle that is missing, damaged or of another build only costs time.
/// </summary>
public abstract class Stock
{
    public const string OrderFolder = "orders";

    /// <summary>Has nothing, so all is made on the spot.</summary>
    public static Stock None { get; } = new Empty();

    /// <summary>The form of everything in stock, with all code that content is made with.</summary>
    public static Snapshot Form { get; } = new(
        typeof(Stock).Assembly, typeof(CityPlan).Assembly, typeof(Game.Constants).Assembly, typeof(Host).Assembly, typeof(Quillon.Animation.Pose).Assembly,
        typeof(Quillon.Audio.AudioClip).Assembly, typeof(Quillon.Interface.Widget).Assembly,
        typeof(Quillon.Physics.Body).Assembly, typeof(Quillon.Rendering.Mesh).Assembly);

    /// <summary>For shapes that somebody looks at now and then. Null: they stay in memory.</summary>
    public virtual DiskRoom? Room => null;

    /// <summary>
    /// The address for something that few need, or not at once. It has a bundle to itself, which is built and fetched when it
    /// is first asked for: so ask on a worker only, and list it in <see cref="Delivery.StockList"/>.
    /// </summary>
    public static string OnOrder(string label, string name) =>
        $"{OrderFolder}/{label}/{string.Concat(name.Select(static sign => char.IsAsciiLetterOrDigit(sign) ? char.ToLowerInvariant(sign) : '-'))}";

    /// <summary>Safe on workers, and slow enough to belong there.</summary>
    /// <param name="address">The name of the bundle, a slash, and a name of its own; or see <see cref="OnOrder"/>.</param>
    /// <param name="make">Its result is plain data, see <see cref="Snapshot"/>.</param>
    public T Get<T>(string address, Func<T> make) where T : class => Get(address, make, []);

    /// <summary>For what refers to objects that are there already.</summary>
    public virtual T Get<T>(string address, Func<T> make, IEnumerable<object> shared) where T : class => TryOpen(address, packed =>
    {
        using (packed)
            return Form.Read<T>(packed, shared);
    }) ?? make();

    /// <summary>For bytes that stay on the disk and are read piece by piece, from any place.</summary>
    public virtual Stream Read(string address, Func<byte[]> make) => TryOpen(address, static bytes => bytes) ?? new MemoryStream(make());

    internal static bool IsOnOrder(string address) => address.StartsWith($"{OrderFolder}/", StringComparison.Ordinal);

    /// <summary>Null when it isn't in stock.</summary>
    protected virtual Stream? Open(string address) => null;

    private T? TryOpen<T>(string address, Func<Stream, T> read) where T : class
    {
        try
        {
            return Open(address) is { } file ? read(file) : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"{address} can't be read from its bundle and is made again", e);
            return null;
        }
    }

    private sealed class Empty : Stock;
}
