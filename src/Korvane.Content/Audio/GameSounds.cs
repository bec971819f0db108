using Korvane.Content.Audio.Music;
using Quillon;
using Quillon.Audio;

namespace Korvane.Content.Audio;

/// <summary>All that can be heard in the game, for as long as it runs. The first start makes it, so what the menu needs comes first.</summary>
public sealed class GameSounds : Component
{
    private static readonly SoundFamily[] Menu = [new Effects.InterfaceSounds(), new MenuMusic()];

    private readonly List<SoundBank> _banks = [];

    protected override void OnCreated() => LoadAsync().Forget();

    protected override void OnDestroyed() => _banks.ForEach(static bank => bank.Dispose());

    private async Task LoadAsync()
    {
        await LoadAsync(Menu);
        await LoadAsync([.. SoundBank.Everything.Where(static family => !Array.Exists(Menu, known => known.GetType() == family.GetType()))]);
    }

    private async Task LoadAsync(IReadOnlyList<SoundFamily> families)
    {
        var bank = await SoundBank.LoadAsync(Host.Options.DataFolder, families, Object.LifeToken);
        _banks.Add(bank);
        if (IsDestroyed)
            bank.Dispose();
        else
            Host.Get<AudioSystem>().Library.Add(bank.Events);
    }
}
