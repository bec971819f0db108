using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>A button that comes and goes at once and keeps its room meanwhile. It begins hidden.</summary>
public sealed class InteractionButton : Button
{
    public InteractionButton(string key, Picture? icon = null) : base(key, icon: icon, tone: Tone.Accent) => Hide();

    public void Show() => (Alpha, Interactable, BlocksPointer) = (1, true, true);

    public void Hide() => (Alpha, Interactable, BlocksPointer) = (0, false, false);
}
