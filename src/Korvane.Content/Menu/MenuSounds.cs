using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;

namespace Korvane.Content.Menu;

/// <summary>The theme of the menu above the voices of the harbour. Each begins as soon as it has been made.</summary>
public sealed class MenuSounds : Component, IUpdate
{
    private SoundInstance _music;
    private SoundInstance _harbour;

    public void Update(float delta)
    {
        Begin(ref _music, "event:/Music/Menu");
        Begin(ref _harbour, "event:/Place/Port");
    }

    protected override void OnDestroyed()
    {
        Host.Audio?.StopAndRelease(_music);
        Host.Audio?.StopAndRelease(_harbour);
    }

    private void Begin(ref SoundInstance sound, string path)
    {
        if (!sound.IsValid && Host.Audio is { } audio)
            sound = audio.PlayAttachedInstance(path, Transform, body: null);
    }
}
