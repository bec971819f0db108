using Korvane.Game.Infrastructure.Localization;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>Shows its English text until the player's own has arrived.</summary>
public sealed class LoaderLocalizedLabel(TextRole role) : Label(role: role)
{
    private ILocalizationController? _texts; // null until the first Localize

    public LocalizedText Content
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Localize(ILocalizationController texts)
    {
        _texts = texts;
        Refresh();
    }

    private void Refresh() => Text = Content.Key is null ? "" : _texts?.Localize(Content) ?? Content.Fallback;
}
