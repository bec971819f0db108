/*
 * Gathers what the phone adds to the game: its texts and those of the phone book, two screens,
 * gallery pages and configuration objects.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Phone;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Phone;

public sealed class PhoneContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => [.. PhoneTexts.All, .. PhoneBook.Texts];

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<PhoneViewProvider, PhoneView>(EViewSortingOrder.Center, GameScreens.Window with { IsAlwaysCached = true }),
        Screen<CallViewProvider, CallView>(EViewSortingOrder.NotSpecified, new() { IsAnimated = true, IsDisplayIgnore = true }),
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => PhoneGallery.All;

    /// <summary>
    /// Each read makes a new PhoneStateMachineConfig, while PhoneBook.Config is one shared object,
    /// so a change to it is seen by whoever else holds it.
    /// </summary>
    public override IEnumerable<object> Tuning => [new PhoneStateMachineConfig(), PhoneBook.Config];
}
