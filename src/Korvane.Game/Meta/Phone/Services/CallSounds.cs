/*
 * Gives a call its sounds: one tone while it rings or is being dialled, and a single hang-up sound
 * when it ends. Each change of state stops the old tone first, so two never overlap.
 */
using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>What is heard of a call that nobody speaks in yet.</summary>
public sealed class CallSounds(ICallService calls, IAudioService audio) : IScopeStart, IDisposable
{
    private SoundInstance _tone;
    /// <summary>
    /// Keeps a repeated None silent: CallService reports None again if the server stops a call that
    /// is already over.
    /// </summary>
    private ECallState _before;

    public void OnScopeStart() => calls.StateChanged += OnStateChanged;

    public void Dispose()
    {
        calls.StateChanged -= OnStateChanged;
        audio.StopAndRelease(_tone);
    }

    private void OnStateChanged(ECallState state)
    {
        audio.StopAndRelease(_tone);
        _tone = default;
        if (state is ECallState.Requested or ECallState.Requesting)
        {
            _tone = audio.CreateInstance(state == ECallState.Requested ? "event:/Phone/Ring/Harbour" : "event:/Phone/Calling");
            _tone.Start();
        }
        else if (state == ECallState.None && _before != ECallState.None)
        {
            audio.PlayInstanceOnce("event:/Phone/HangUp");
        }

        _before = state;
    }
}
