/*
 * Brings together the screens, texts and settings objects for the time before the city, and also
 * the menu, settings and key hints used later. What belongs where is decided by the property:
 * Screens and Tuning-like lists with the prefix Menu are kept apart from the general ones, and
 * ProjectTuning holds the settings services. A view has to be listed in each group in which it is
 * to open.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Menu;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Menu;

/// <summary>The screens before the city, and settings.</summary>
public sealed class MenuContent : FeatureContent
{
    /// <summary>
    /// Texts are not split between menu and city: both groups of screens draw on this one list.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        .. StartTexts.All,
        .. SpectateTexts.All,
        .. NewsTexts.All,
        .. MenuTexts.All,
        .. SettingsTexts.All,
        .. SiteTexts.All,
    ];

    /// <summary>
    /// Settings stand at UpperCenter and the menu at Center, so settings opened from the menu lie
    /// above it.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<SettingsViewProvider, SettingsView>(UpperCenter, Menus),
        Screen<MenuViewProvider, MenuView>(Center, Menus),
        Screen<KeyHintsViewProvider, KeyHintsView>(Background),
    ];

    /// <summary>
    /// SettingsView is listed again, here with Form instead of Menus, so a change to one row leaves
    /// the other as it is.
    /// </summary>
    public override IEnumerable<ScreenRow> MenuScreens =>
    [
        Screen<IntroductionViewProvider, IntroductionView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
        Screen<WelcomeViewProvider, WelcomeView>(Center, new() { IsFullscreen = true }),
        Screen<AuthorizationViewProvider, AuthorizationView>(Center, new() { IsFullscreen = true }),
        Screen<SettingsViewProvider, SettingsView>(UpperCenter, Form),
        Screen<LobbyViewProvider, LobbyView>(Center, new() { IsFullscreen = true }),
        Screen<CreationRoomViewProvider, CreationRoomView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
    ];

    /// <summary>
    /// Regions and languages name their labels by text key, so a new entry also needs a text under
    /// that key.
    /// </summary>
    public override IEnumerable<object> MenuTuning =>
    [
        new HintServiceConfig(),
        new LobbyPresenterConfig
        {
            ServerRegions = [new("local", "_regionLocal", MaterialIconKind.Laptop), new("coast", "_regionCoast", MaterialIconKind.Waves)],
            ServerLanguages = [new("en", "_languageEnglish", MaterialIconKind.AlphabetLatin), new("ru", "_languageRussian", MaterialIconKind.AlphabetCyrillic)],
        },
        Newcomers.Room,
    ];

    /// <summary>
    /// The settings screen occurs in both Screens and MenuScreens, and its services are set up once
    /// here rather than in MenuTuning.
    /// </summary>
    public override IEnumerable<object> ProjectTuning =>
    [
        new MainSettingsServiceConfig(),
        new GraphicsSettingsServiceConfig(),
        new ControlsSettingsServiceConfig(),
        new AudioSettingsServiceConfig(),
        new OtherSettingsServiceConfig(),
    ];
}
