/*
 * Keeps at most one curtain current and feeds it hints, pictures and progress. Show builds a view,
 * stores it in _curtainView and starts two loops without awaiting them, one for hints and one for
 * pictures. Hide clears the field, lets the view fade by itself and raises Hidden. Progress
 * reports go to the current view and are dropped while there is none. Initialize starts loading
 * Background; a curtain shown before that is done begins without a picture.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Localization;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Curtain;

public sealed class CurtainService : ICurtainService, IProjectScopeInitializable
{
    private readonly ILocalizationController _localizationController;
    private readonly SceneManager _scenes;
    private readonly FrameTasks _tasks;
    private readonly RandomSource _random;
    private readonly Application _app;
    private readonly CurtainSlideshow _slideshow;
    private readonly ProjectConfig<CurtainServiceConfig> _config;
    private CurtainView? _curtainView; // null while hidden

    public CurtainService(IAssetProvider assets, ILocalizationController texts, ProjectConfig<CurtainServiceConfig> config,
        SceneManager scenes, FrameTasks tasks, RandomSource random, Application app)
    {
        (_localizationController, _scenes, _tasks, _random, _app, _config) = (texts, scenes, tasks, random, app, config);
        _slideshow = new CurtainSlideshow(assets, tasks, random);
    }

    public event Action? Hidden;

    public bool IsShown => _curtainView is not null;

    public Picture? Background { get; private set; }

    public void Initialize() => PreloadAsync().Forget();

    public void Show(bool isBrief)
    {
        if (IsShown)
            return;

        _app.IsBusy = true;
        // Stored before the hint loop starts: the loop runs at once up to its first wait, and
        // would end there if the field didn't hold this view.
        var view = _curtainView = new CurtainView(_config.Value, Background, isBrief);
        _scenes.Persistent.Add(view);
        SwitchHintsAsync(view).Forget();
        _slideshow.RunAsync(view.Backdrop, _config.Value, view.Object.LifeToken).Forget();
    }

    public void Hide()
    {
        if (_curtainView is not { } view)
            return;

        _app.IsBusy = false;
        // Cleared before the fade and the event, so a Show during the fade or from a Hidden
        // handler builds a new view instead of returning early.
        _curtainView = null;
        view.FadeAway();
        Hidden?.Invoke();
    }

    public async Task ShowAsync(bool isBrief)
    {
        Show(isBrief);
        // Waits the full delay even when the curtain was already up.
        await _tasks.Delay(_config.Value.Delay);
    }

    public async Task HideAsync()
    {
        if (!IsShown)
            return;

        await _tasks.Delay(_config.Value.Delay);
        // Hide checks the field again, since another caller may have hidden the curtain during the
        // wait.
        Hide();
    }

    public void ReportProgress(float progress) => _curtainView?.ReportProgress(progress);

    public void ReportProgressPoint(float target, float duration) => _curtainView?.ReportProgressPoint(target, duration);

    /// <summary>The curtain has to be there at once when it is wanted.</summary>
    private async Task PreloadAsync() => Background = await _slideshow.LoadAsync(_config.Value.DefaultBackground);

    private async Task SwitchHintsAsync(CurtainView view)
    {
        // Ends once the curtain is hidden or another view has taken its place. The start of -1 is
        // no index, so no hint counts as the previous one.
        for (var hint = -1; _curtainView == view && _config.Value.HintKeys.Count > 0;)
        {
            hint = _random.PickOther(hint, _config.Value.HintKeys.Count);
            view.SetHint(_localizationController.GetFormattedLocalizedString(_config.Value.HintKeys[hint]));
            await _tasks.Delay(_config.Value.HintSwitchInterval, view.Object.LifeToken);
        }
    }
}
