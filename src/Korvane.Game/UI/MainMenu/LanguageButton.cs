using Korvane.Game.UI.Design;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Offers the next language by its own name, for those whose computer speaks another one than they do.</summary>
public sealed class LanguageButton : Button, ITranslated
{
    private readonly Label _name = new();
    private IOtherSettingsService? _settings; // null in a gallery

    public LanguageButton() : base(Icons.Get(MaterialIconKind.Translate), tone: Tone.Quiet)
    {
        Add(_name);
        Clicked += () => _settings?.ChangeLocalization(Next);
    }

    private int Next
    {
        get
        {
            var locales = Host.Texts.Locales;
            return locales.Count == 0 ? 0 : (locales.ToList().IndexOf(Host.Texts.Current!) + 1) % locales.Count;
        }
    }

    public void Construct(IOtherSettingsService settings) => _settings = settings;

    public void Retranslate() => _name.Text = Host.Texts.Locales.ElementAtOrDefault(Next)?.Name ?? "";

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Retranslate();
    }
}
