/*
 * Runs the game's real view, pop-up, notice and colour services in a scope of their own, with
 * made-up helpers where the game would need its surroundings. Enabling builds the scope, hooks the
 * Ready events of the providers and shows the desk; disabling disposes the scope. Once the desk's
 * view is ready, Fill gives it buttons that call the services. Their answers come back through
 * Answer or Hear, which write to the desk's echo line.
 */
using Autofac;
using Korvane.Content.Delivery;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Content.Interface.Gallery;

/// <summary>The game's own services for screens, notices, questions and colours, with a button for all that they do.</summary>
internal sealed class Playground : Canvas
{
    private const float ServerSeconds = 1; // that a made-up server thinks about an answer

    private static readonly NetworkPopUpData Question = new("_questionTitle", "_questionText");

    private Scope _services = null!; // these three are there before the first button is
    private IViewService _views = null!;
    private PlaygroundView _desk = null!;
    /// <summary>
    /// This and the count below belong to the playground, not to the scope, so both outlast a
    /// disabling; Fill paints the swatch with the colour last picked.
    /// </summary>
    private Color _color = Color.FromHex("B4573D");
    private int _heard;

    public Playground() => Add(Gallery.World(Backdrops.Avenue));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _services = Host.Scopes.Build(nameof(Playground), Register);
        _views = _services.Resolve<IViewService>();
        var desk = _views.GetViewProvider<PlaygroundProvider>();
        // The view is read inside the handler because it is there only when Ready is raised.
        // Handlers are hooked before ShowProviders below, so that no Ready is missed.
        desk.Ready += () => Fill(desk.View!);
        // Each sample gets a button that hides itself and openers for the other two. Ready may
        // come more than once, as Offer ignores later calls.
        foreach (var sample in new[] { typeof(SampleShopProvider), typeof(SampleMapProvider), typeof(SamplePhoneProvider) }.Select(_views.GetViewProvider))
            sample.Ready += () => ((SampleView)sample.GetBaseView()!).Offer(sample.Hide, Openers(sample));
        _views.ShowProviders(typeof(PlaygroundProvider), typeof(PopUpViewProvider));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _services.Dispose();
    }

    private void Register(ContainerBuilder services)
    {
        var fullScreen = new ViewProviderConfig { IsFullscreen = true, IsAnimated = true, SortOrder = EViewSortingOrder.Center };
        // A copy of the game's table, so the entries set here don't leak into it. Shop and map
        // share one config object; a change to it would touch both.
        var screens = new Dictionary<Type, ViewProviderConfig>(GameScreens.Game.Configs)
        {
            [typeof(PlaygroundProvider)] = new() { SortOrder = EViewSortingOrder.Bottom },
            [typeof(SampleShopProvider)] = fullScreen,
            [typeof(SampleMapProvider)] = fullScreen,
            [typeof(SamplePhoneProvider)] = new() { IsAnimated = true, SortOrder = EViewSortingOrder.UpperCenter },
        };
        object[] backstage =
        [
            new ReadyConfigs(new ViewProviderFactoryConfig { Configs = screens }),
            new Backstage.Factory(Host), new Backstage.Texts(Host.Texts), new Backstage.Curtain(),
        ];
        // Registered by their interfaces alone, so services find them as they would the game's
        // own, but not by their concrete types.
        foreach (var helper in backstage)
            services.RegisterInstance(helper).AsImplementedInterfaces();
        services.RegisterConfigs();
        // Initialize runs when the container has made the service, so whoever resolves it gets it
        // ready for use.
        services.RegisterService<InputService>().OnActivated(static input => ((InputService)input.Instance).Initialize());
        services.RegisterService<LoaderViewService>();
        services.RegisterViews(EScope.Menu);
        services.RegisterScoped<PopUpService>();
        services.RegisterService<ProgressService>();
    }

    private void Fill(PlaygroundView desk)
    {
        // Must come first: ShowColor, Hear and the buttons' callbacks all go through _desk.
        _desk = desk;
        ShowColor(_color);
        var popUps = _services.Resolve<PopUpService>();
        desk.AddGroup("_galleryScreens", [.. Openers(null), new("_galleryProgress", () => _services.Resolve<ProgressService>().Show(3, "_galleryProgressText"))]);
        desk.AddGroup("_galleryNotices", new("_galleryFiveNotices", NotifyOfAllKinds), new("_galleryNoticeAction", NotifyWithAction));
        // The first four end in Answer, which also takes the loader away after a while. The plain
        // message has nothing to answer, so it only reports its closing, and does nothing if Show
        // gives no pop-up.
        desk.AddGroup("_galleryQuestions",
            new("_galleryConfirm", () => popUps.ShowConfirm(Question, isYes => Answer(isYes), useLoader: true)),
            new("_gallerySlide", () => popUps.ShowConfirmSlider(Question, isYes => Answer(isYes))),
            new("_galleryNumber", () => popUps.ShowNumberInput(Question, (isYes, number) => Answer((isYes, number)))),
            new("_galleryPayment", () => popUps.ShowConfirmPayment(Question, (isYes, balance) => Answer((isYes, balance)))),
            new("_galleryTell", () => popUps.Show(EPopUpType.Default, Question)?.Closing += () => Hear(nameof(PopUp.Closing))),
            new("_galleryPickColour", PickColor));
    }

    /// <summary>
    /// Leaves out the screen that asks, so the map offers shop and phone; with null no type matches
    /// and all three remain. The sequence is lazy: buttons are made when it is enumerated, and anew
    /// each time.
    /// </summary>
    private IEnumerable<Button> Openers(IViewProvider? except) => new (string Key, Type Provider)[]
    {
        ("_galleryShop", typeof(SampleShopProvider)), ("_galleryMap", typeof(SampleMapProvider)), ("_galleryPhone", typeof(SamplePhoneProvider)),
    }.Where(screen => screen.Provider != except?.GetType()).Select(screen => new Button(screen.Key, () => _views.ShowProviders(screen.Provider)));

    private void NotifyOfAllKinds()
    {
        // The text key is put together from the name of the type, such as
        // "_galleryNoticePhoneMessage", so a new type in the enum needs a text of that form.
        foreach (var type in Enum.GetValues<ENotificationType>())
            _services.Resolve<INotificationService>().AddNotification(new NotificationData(type, $"_galleryNotice{type}", true, showTime: 2));
    }

    private void NotifyWithAction() => _services.Resolve<INotificationService>().AddNotification(new NotificationMessage(
        new NotificationData(ENotificationType.PhoneMessage, "_galleryNoticePhoneMessage", true), () => _views.ShowProviders(typeof(SamplePhoneProvider))));

    /// <summary>
    /// The first callback stores the colour, paints it and reports it; the second only paints, so a
    /// colour that comes through it is not kept in _color.
    /// </summary>
    private void PickColor() => _services.Resolve<ColorPickerService>().Start(_color, color =>
    {
        ShowColor(_color = color);
        Hear(color.ToHex());
    }, ShowColor);

    private void ShowColor(Color color) => _desk.Swatch.Surface = Surfaces.Round(color);

    private void Answer(object what)
    {
        Hear(what);
        // Plays the part of the server: the loader that a question may have put up goes one second
        // after the answer. It is called for questions without a loader as well.
        Host.Tweens.Call(_services.Resolve<PopUpService>().DisableLoader).Delay(ServerSeconds);
    }

    /// <summary>
    /// Counted before use, so the first line reads 1, and two equal answers in a row still change
    /// the text.
    /// </summary>
    private void Hear(object what) => _desk.Echo.SetKey("_galleryHeard", ++_heard, what);
}
