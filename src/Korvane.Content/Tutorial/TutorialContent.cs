/*
 * Describes the HUD lessons as data and adds the screens for lessons, reports and name changes.
 * Lessons lists the steps for walking, driving and refuelling, and reaches the game through
 * Tuning. Each step names a key whose words come from LessonTexts through Texts, so the two have
 * to agree. Gallery builds two of the views on their own, with just enough set up to show them.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.UI.GameReport;
using Korvane.Game.UI.Nickname;
using Korvane.Game.UI.Tutorial;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;
using static Korvane.Game.UI.Tutorial.ETutorialHighlightShape;

namespace Korvane.Content.Tutorial;

/// <summary>Three short lessons about the HUD.</summary>
public sealed class TutorialContent : FeatureContent
{
    /// <summary>
    /// A step points either at a zone of the HUD, with TargetKind and Zone, or at a single button
    /// by its ButtonId. RoundedRect and CornerRadius are set together; steps without them keep the
    /// defaults of the step type. The speedometer step is the one without an Action, as there is
    /// nothing to press.
    /// </summary>
    private static readonly TutorialServiceConfig Lessons = new()
    {
        PlayerStartDelaySeconds = 7, // the first look at the city belongs to the city
        PlayerSteps =
        [
            new("_tutorialWalk") { TargetKind = ETutorialTargetKind.Zone, Zone = ETutorialZone.Joystick, Action = "Player/Move" },
            new("_tutorialMap") { TargetKind = ETutorialTargetKind.Zone, Zone = ETutorialZone.MiniMap, HighlightShape = RoundedRect, CornerRadius = 24, Action = "Shared/Map" },
            new("_tutorialChat")
            {
                TargetKind = ETutorialTargetKind.Zone, Zone = ETutorialZone.Chat, HighlightShape = RoundedRect, CornerRadius = 24,
                CalloutSide = ETutorialCalloutSide.Bottom, Action = "Shared/Chat",
            },
            new("_tutorialRing") { TargetKind = ETutorialTargetKind.Zone, Zone = ETutorialZone.RadialClose, Action = "Shared/RadialMenu" },
        ],
        VehicleSteps =
        [
            new("_tutorialSpeed") { TargetKind = ETutorialTargetKind.Zone, Zone = ETutorialZone.Speedometer, HighlightShape = RoundedRect, CornerRadius = 24 },
            new("_tutorialRadio") { ButtonId = "radio", Action = "Shared/Radio" },
        ],
        RefuelingSteps =
        [
            new("_tutorialFuel")
            {
                ButtonId = "vehicleInteraction", HighlightShape = RoundedRect, CornerRadius = 18, CalloutSide = ETutorialCalloutSide.Top,
                Action = "Vehicle/Interaction",
            },
        ],
    };

    public override IEnumerable<GameText> Texts => LessonTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<TutorialViewProvider, TutorialView>(EViewSortingOrder.LowerCenter),
        Screen<GameReportViewProvider, GameReportView>(EViewSortingOrder.Center, Window),
        Screen<NicknameChangeViewProvider, NicknameChangeView>(EViewSortingOrder.UpperCenter, Form),
    ];

    public override IEnumerable<object> Tuning => [Lessons];

    /// <summary>
    /// Each entry is a function, so a view is made only when its entry is called, and anew each
    /// time.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("report", static () =>
        {
            var view = new GameReportView();
            view.Activate();
            return view;
        }),
        ("nickname", static () =>
        {
            var view = new NicknameChangeView();
            // The description is the finished sentence, with a name where the text in LessonTexts
            // has {0}.
            view.SetDescription("Toby Crane asks you to choose another name, one that could stand on a letterbox. Latin letters only.");
            return view;
        }),
    ];
}
