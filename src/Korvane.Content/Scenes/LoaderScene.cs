/*
 * Shows the download screen and selects the language before the game's services exist, then starts
 * the loading once they do. The constructor needs only the host; GameScenes builds the project
 * scope next and passes it to Start, which must therefore come second.
 */
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Scope;
using Quillon;
using Quillon.Interface;
using Quillon.Localization;

namespace Korvane.Content.Scenes;

/// <summary>The first thing that a player sees. It is part of the program and needs no content.</summary>
internal sealed class LoaderScene
{
    private readonly Scene _scene;
    private readonly ContentDownloadScreen _download;
    private readonly ClientVersionBlockScreen _block = new();

    public LoaderScene(Scene scene, FrontPicture front)
    {
        _scene = scene;
        var host = scene.Host;
        host.App.IsBusy = true;
        // Comes before the screens are made, so that their texts can be found.
        SelectLanguage(host);
        // The number of steps follows the enum, so a new state lengthens the progress by itself.
        _download = new ContentDownloadScreen(front.ShowOn(new Backdrop()), Enum.GetValues<EProjectInitializationState>().Length, host.App.Version);
        _download.StartDisplayDownload();
        scene.Add(_download);
        scene.Add(_block);
    }

    public void Start(Quillon.Scopes.Scope services)
    {
        var controller = new GameObject("Loader");
        controller.Add(new LoaderSceneController(_download, _block));
        _scene.Add(controller, services.Inject);
    }

    /// <summary>The loader brings its own texts.</summary>
    private static void SelectLanguage(Host host)
    {
        foreach (var locale in (Locale[])[GameTexts.English, GameTexts.Russian])
            host.Texts.Add(locale, new TextTable(LocalizationController.StartTable, GameTexts.In(locale, StartTexts.All)));
        // Selected only after both tables are in.
        host.Texts.Select(StartTexts.LocaleFor(host.Preferences));
    }
}
