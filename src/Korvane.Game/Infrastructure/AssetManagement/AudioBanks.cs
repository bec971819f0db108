/*
 * Keeps one handle per bank and mirrors it in the audio library: Load starts the asset and
 * LoadAsync adds its events once they arrive, while Unload removes them and releases the handle.
 */
using Quillon.Assets;
using Quillon.Audio;

namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>Sounds come in banks, which are assets: lists of events that can be played while their bank is loaded.</summary>
public sealed class AudioBanks(Host host, AssetSystem assets)
{
    private readonly Dictionary<AssetReference, AssetHandle<IReadOnlyList<SoundEvent>>> _banks = [];

    public bool IsLoading => _banks.Values.Any(bank => bank.Status == LoadStatus.None);

    public void Load(AssetReference reference)
    {
        // The entry is stored before LoadAsync starts, so IsLoading sees it at once. Repeated
        // loads are not counted, so one Unload ends them all.
        if (!_banks.ContainsKey(reference))
            LoadAsync(_banks[reference] = assets.Load<IReadOnlyList<SoundEvent>>(reference)).Forget();
    }

    public void Unload(AssetReference reference)
    {
        if (!_banks.Remove(reference, out var bank))
            return;

        // Still null while loading, when no events have been added yet.
        if (bank.Asset is { } events)
            host.Get<AudioSystem>().Library.Remove(events);
        bank.Release();
    }

    private async Task LoadAsync(AssetHandle<IReadOnlyList<SoundEvent>> bank)
    {
        var events = await bank ?? throw new InvalidDataException($"Asset {bank.Reference} is no bank of sounds");
        if (bank.IsValid) // not unloaded meanwhile
            host.Get<AudioSystem>().Library.Add(events);
    }
}
