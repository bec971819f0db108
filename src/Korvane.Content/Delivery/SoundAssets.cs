using Korvane.Content.Audio;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;

namespace Korvane.Content.Delivery;

/// <summary>The banks of the game as assets. The first start makes them, so the menu has a small one of its own.</summary>
public sealed class SoundAssets : IDisposable
{
    private static readonly (string Name, IReadOnlyList<SoundFamily> Families)[] Banks =
        [("Sounds/Menu", SoundBank.Menu), ("Sounds/City", SoundBank.City)];

    private readonly CancellationTokenSource _life = new();

    /// <param name="isHeard">Otherwise the banks are empty, and nothing has to be made.</param>
    public SoundAssets(Host host, bool isHeard)
    {
        foreach (var (name, families) in Banks)
            host.Assets.Register(AssetKeys.Of(name).Id, () => isHeard ? Load(host.Options.CacheFolder, families) : [], name, onWorker: true);
    }

    public static AudioConfig Config { get; } = new() { Banks = [.. Banks.Select(static bank => AssetKeys.Of(bank.Name))] };

    public void Dispose() => _life.Cancel();

    private IReadOnlyList<SoundEvent> Load(string folder, IReadOnlyList<SoundFamily> families)
    {
        var bank = SoundBank.Load(folder, families, _life.Token);
        _life.Token.Register(bank.Dispose);
        return bank.Events;
    }
}
