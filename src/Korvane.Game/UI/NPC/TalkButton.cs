using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

/// <summary>Something to say. Space says nothing: somebody may have jumped up to whoever speaks.</summary>
internal class TalkButton(string key, System.Action choose, Tone tone) : Button(key, choose, tone: tone), IKeyTarget
{
    public bool OnKey(string key, KeyModifiers modifiers) => key.Equals("space", StringComparison.OrdinalIgnoreCase);
}
