using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

/// <summary>Something to say. It lights up while Enter would say it.</summary>
internal class TalkButton : Button, IKeyTarget
{
    private readonly Tone _resting;

    public TalkButton(string key, System.Action choose, Tone tone = Tone.Normal) : base(key, choose, tone: tone) =>
        (_resting, ShowsFocus, ClicksOnce) = (tone, false, true);

    public virtual void OnFocusChanged(bool hasFocus) => Tone = hasFocus ? Tone.Accent : _resting;

    /// <summary>Space says nothing: somebody may have jumped up to whoever speaks.</summary>
    public bool OnKey(string key, KeyModifiers modifiers) => key.Equals("space", StringComparison.OrdinalIgnoreCase);
}
