using Korvane.Content.Audio;
using Korvane.Content.Storage;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;

namespace Korvane.Content.Delivery;

/// <summary>The banks of the game as assets. That of the city comes with the street's bundles, so the menu has a small one of its own.</summary>
public sealed class SoundAssets : IDisposable
{
    private const string MenuBank = "Sounds/Menu", CityBank = "Sounds/City";

    private readonly CancellationTokenSource _life = new();

    /// <param name="stock">Null where nobody listens: the banks are empty, and nothing has to be made.</param>
    public SoundAssets(Host host, DeliveredStock? stock)
    {
        Register(MenuBank, static () => SoundBank.Menu, static stock => stock.OpenAsync());
        Register(CityBank, static () => SoundBank.City, static stock => stock.Arrival);

        void Register(string name, Func<IReadOnlyList<SoundFamily>> families, Func<DeliveredStock, Task> wait) =>
            host.Assets.RegisterAwaited(AssetKeys.Of(name).Id, async () =>
            {
                await (stock is null ? Task.CompletedTask : wait(stock));
                return await host.Tasks.Run(() => stock is null ? [] : Load(families(), stock));
            }, name);
    }

    public static AudioConfig Config { get; } = new() { Banks = [AssetKeys.Of(MenuBank), AssetKeys.Of(CityBank)] };

    public void Dispose() => _life.Cancel();

    private IReadOnlyList<SoundEvent> Load(IReadOnlyList<SoundFamily> families, Stock stock)
    {
        var bank = SoundBank.Load(families, stock, _life.Token);
        _life.Token.Register(bank.Dispose);
        return bank.Events;
    }
}
