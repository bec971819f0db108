/*
 * Supplies the medics' feature: the goods they use, the wording for calls and pills, the screen
 * that lists calls and one gallery sample of it. It keeps no state and has no tuning of its own;
 * each property builds its result when read. The items come from Remedies, and the texts here
 * speak of one of them, the seasickness pill, by name.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.UI.Fraction.MedicCalls;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Content.Fraction;

/// <summary>Calls for medics.</summary>
public sealed class MedicContent : FeatureContent
{
    /// <summary>
    /// Takes in more than medicine: Remedies also lists the medical supplies, a trade good, so they
    /// are registered here and not with the supply feature.
    /// </summary>
    public override IEnumerable<Item> Items => Remedies.All;

    /// <summary>
    /// The meaning of {0} changes from text to text: an amount earned in _medicRevived and
    /// _medicPillTaken, but the person who offers in _medicPillText. _medicNoPills and
    /// _medicPillGot name the item with id 53 from Remedies, so a new name there has to be carried
    /// over. _medicCalled quotes a label behind Tab in both languages and must follow its wording.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        new("_medicTitle", "Calls", "Вызовы"),
        new("_medicNoCalls", "Nobody needs a medic right now. The next call comes by itself.", "Сейчас врач никому не нужен. Следующий вызов появится сам."),
        new("_medicAccept", "I'm coming", "Выезжаю"),
        new("_medicNeedsDuty", "Medics on duty do this. Begin your shift first.", "Это делают врачи на смене. Сначала начните смену."),
        new("_medicCallOver", "This call is over. Take another.", "Этот вызов уже закрыт. Возьмите другой."),
        new("_medicCallTaken", "Somebody else is on the way. Take another call.", "Туда уже едут. Возьмите другой вызов."),
        new("_medicCalled", "Somebody needs a medic. Press Tab: “Who needs help” says where.", "Кому-то нужен врач. Нажмите Tab: где именно, скажут «Вызовы»."),
        new("_medicNotComing", "Your call for a medic is over. If you still need one, call again.", "Ваш вызов врача закрыт. Если врач ещё нужен, позвоните снова."),
        new("_medicComing", "A medic is on the way to you.", "Врач уже едет к вам."),
        new("_medicHeard", "The medics see your call. Stay where you are.", "Врачи видят ваш вызов. Оставайтесь на месте."),
        new("_medicNobody", "No medic is on a shift now. A first-aid kit helps until then.", "Сейчас на смене нет врачей. Пока выручит аптечка."),
        new("_medicRevived", "Back on their feet. You earn {0}.", "Пациент на ногах. Вам начислено {0}."),
        new("_medicPillTitle", "A pill?", "Таблетку?"),
        new("_medicPillText", "{0} offers you a pill. It's free and helps a little.", "{0} предлагает вам таблетку. Бесплатно, и немного помогает."),
        new("_medicPillOffered", "You offer a pill.", "Вы предложили таблетку."),
        new("_medicPillTaken", "They took the pill. You earn {0}.", "Таблетка принята. Вам начислено {0}."),
        new("_medicPillRefused", "No pill for them. Wish them well.", "От таблетки отказались. Пожелайте здоровья."),
        new("_medicHealthy", "They are in the best of health. Keep the pill.", "Здесь все здоровы. Оставьте таблетку себе."),
        new("_medicNoPills", "You have no seasickness pills. The next call comes with one.", "Таблетки от качки кончились. Новую дадут со следующим вызовом."),
        new("_medicPillGot", "The call came with a seasickness pill. It's in your bag.", "С вызовом выдали таблетку от качки. Она в сумке."),
    ];

    public override IEnumerable<ScreenRow> Screens => [Screen<MedicCallsViewProvider, MedicCallsView>(EViewSortingOrder.Center, Window)];

    /// <summary>
    /// The three calls differ on purpose of layout: one has a second name filled in while the
    /// others leave it empty, and one carries a very long name. The second list gives the place
    /// names, which are passed as plain words and not as text keys.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("medic-calls", static () => HudScreens.Show(HudScreens.Fill(new MedicCallsView(), static view => view.Initialize(
        [
            new(true, 212, "", 7, "Omar Vale", false, default), new(true, 640, "Hana North", 9, "Maximiliana Featherstonehaugh", true, default),
            new(false, 1_340, "", 12, "Clara Bell", false, default),
        ], ["Orchard Hill", "Ferry Square", "Old Town"])))),
    ];
}
