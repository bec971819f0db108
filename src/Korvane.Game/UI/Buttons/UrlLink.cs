using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>Opens a page in the player's browser.</summary>
public sealed class UrlLink : Button
{
    public UrlLink(string key, string? url = null) : base(key, icon: Icons.Get(MaterialIconKind.OpenInNew), tone: Tone.Quiet)
    {
        Url = url;
        Clicked += Open;
    }

    /// <summary>Without one a click does nothing.</summary>
    public string? Url { get; set; }

    private void Open()
    {
        if (!string.IsNullOrEmpty(Url))
            Host.App.OpenAddress(Url);
    }
}
