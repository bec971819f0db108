/*
 * Supplies the newsroom feature: its wording in English and Russian, the advert screen, the
 * settings of its services, the trigger volume of the office and two gallery samples. The
 * properties build new objects on each read, so nothing is kept between reads and the class holds
 * only constants. The office comes about in two halves: AddTemplates registers a trigger object
 * under Template, and Tuning names that same template in a zone table with the position and size
 * that Office works out. The gallery goes its own way, filling a view with sample adverts through
 * Fill.
 */
using System.Numerics;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Interiors;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.UI.Fraction.Media;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Plan;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Physics;

namespace Korvane.Content.Fraction;

/// <summary>The newsroom and its adverts.</summary>
public sealed class MediaContent : FeatureContent
{
    /// <summary>
    /// Ties the halves of the office together: the asset registered in AddTemplates, the key of the
    /// zone table and the zone data in Office all use this one name.
    /// </summary>
    private const string Template = "MediaOffice";
    /// <summary>
    /// Full height of the zone. Office puts its point at height 0, so doubling lets half of the
    /// height, Depth + 50, reach down to the room and the other half reach up.
    /// </summary>
    private const float FromCellarToRoof = 2 * (InteriorTemplates.Depth + 50); // the room lies below its door

    /// <summary>
    /// Two numbers behave differently here: _mediaTooLong gets its limit as {0}, while
    /// _mediaUnreadable has 120 written into both languages and must be edited by hand. The bars in
    /// _mediaRefusedWord are likewise typed out and have to stay the same character as
    /// ModerationTexts.Mark.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        .. CitizenAdverts.Texts,
        new("_mediaTitle", "Adverts", "Объявления"),
        new("_mediaNoAdverts", "No adverts right now. Somebody always has a sofa to sell, so wait a moment.", "Объявлений пока нет. Кто-нибудь обязательно продаёт диван — подождите."),
        new("_mediaCheck", "Check", "Проверить"),
        new("_mediaDeny", "Refuse", "Отклонить"),
        new("_mediaWaiting", "Waiting", "Ждёт"),
        new("_mediaEditing", "Being edited", "На проверке"),
        new("_mediaAsWritten", "As it came", "Как прислали"),
        new("_mediaAsRead", "As everybody will read it", "Как это прочтут все"),
        new("_mediaEditHint", "Write it so that people call", "Напишите так, чтобы позвонили"),
        new("_mediaReset", "Start again", "Сбросить"),
        new("_mediaReport", "Report", "Пожаловаться"),
        new("_mediaCancel", "Back", "Назад"),
        new("_mediaPublish", "Publish", "Опубликовать"),
        new("_mediaReason", "What is wrong with this advert? The staff will read it.", "Что не так с этим объявлением? Это прочтёт администрация."),
        new("_mediaReasonHint", "The reason", "Причина"),
        new("_mediaReportSend", "Send", "Отправить"),
        new("_mediaNotInOffice", "Adverts are edited in the newsroom of Channel Gull. It's on the map.", "Объявления правят в редакции «Чайки». Она есть на карте."),
        new("_mediaRankTooLow", "Reporters edit adverts. Get the next rank first.", "Объявления правят с ранга репортёра. Сначала дорастите до него."),
        new("_mediaGone", "Somebody else has finished this advert. Take another.", "Это объявление уже обработали. Возьмите другое."),
        new("_mediaTaken", "A colleague is at it. Take another advert.", "Им уже занимается коллега. Возьмите другое."),
        new("_mediaUnreadable", "Nobody would read that. Use letters, 120 at most.", "Этого никто не прочтёт. Пишите буквами, не больше 120."),
        new("_mediaRefusedWord", "The words between ¦ and ¦ can't be published. Find others.", "Слова между ¦ и ¦ печатать нельзя. Подберите другие."),
        new("_mediaPublished", "Published. Your share is {0}.", "Опубликовано. Ваша доля: {0}."),
        new("_mediaReported", "Reported. The advert won't appear.", "Жалоба отправлена. Объявление не выйдет."),
        new("_mediaRefused", "The newsroom has refused your advert. You get {0} back.", "Редакция отклонила ваше объявление. Вам вернули {0}."),
        new("_mediaSubmitted", "Your advert is in the newsroom. It cost {0}.", "Ваше объявление в редакции. Оно стоило {0}."),
        new("_mediaTooLong", "That's too long for an advert. The limit is {0} letters.", "Слишком длинно. Предел для объявления — {0} букв."),
        new("_mediaOneAtATime", "Your last advert is still in the newsroom. Wait for it.", "Прошлое объявление ещё в редакции. Подождите."),
    ];

    public override IEnumerable<ScreenRow> Screens => [Screen<ModerationAdViewProvider, ModerationAdView>(EViewSortingOrder.Center, Window)];

    /// <summary>
    /// The strings given to these configs are text keys, not wording; the ones used here are
    /// defined in Texts above, so a renamed key has to change in both places.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new ModerationViewConfig
        {
            // The same character that _mediaRefusedWord shows to the player, so that its
            // explanation matches what is marked in the advert.
            AllocateSymbol = ModerationTexts.Mark,
            StatusesLocalizeKey = new Dictionary<EAdStatus, string> { [EAdStatus.Waiting] = "_mediaWaiting", [EAdStatus.Editing] = "_mediaEditing" },
            StatusesColors = new Dictionary<EAdStatus, Color> { [EAdStatus.Waiting] = Color.FromHex("A7B3BD"), [EAdStatus.Editing] = Color.FromHex("FFB454") },
        },
        new MediaFractionServiceConfig
        {
            NotInOfficeNotification = NotificationConfig.Warning("_mediaNotInOffice"),
            NotEnoughRankToEditNotification = NotificationConfig.Warning("_mediaRankTooLow"),
            TriggerZonesTable = new(AssetKeys.Of(Template), [Office(Places.Named("media_1"))]),
        },
    ];

    /// <summary>
    /// Pairs a name with a builder; no view exists until its builder is called.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("adverts", static () => HudScreens.Show(HudScreens.Fill(new ModerationAdView(), static view => Fill(view)))),
        ("advert-edit", static () => HudScreens.Show(HudScreens.Fill(new ModerationAdView(), static view =>
        {
            // The cards go in before the edit window opens over them. The edited text is the sixth
            // advert, not one of the four on the cards, so CitizenAdverts.All needs at least six
            // entries.
            Fill(view);
            view.ShowEditWindow(CitizenAdverts.All[5].Text.Key);
        }))),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => Add(assets, Template, static () =>
    {
        // The collider gets no size here, because the extents travel in the zone data from Office.
        var office = new GameObject(Template) { Layer = Layers.Trigger };
        office.Add(new BoxCollider { IsTrigger = true });
        office.Add<MediaOfficeTriggerMarker>();
        return office;
    });

    /// <summary>
    /// Turns a place on the flat plan into a point in space: plan Y becomes world Z. A place at
    /// (120, 45) gives the point (120, 0, 45), with Reach as the extent along both X and Z.
    /// </summary>
    private static ClientZoneData Office(Plan.Place place) => new(1, Template,
        new PointData(new(place.Position.X, 0, place.Position.Y), Quaternion.Identity), new Vector3(place.Reach, FromCellarToRoof, place.Reach));

    /// <summary>
    /// Configures the view before adding cards, as each card brings a status whose text key comes
    /// from that config.
    /// </summary>
    private static void Fill(ModerationAdView view)
    {
        view.Configure(new ModerationViewConfig
        {
            StatusesLocalizeKey = new Dictionary<EAdStatus, string> { [EAdStatus.Waiting] = "_mediaWaiting", [EAdStatus.Editing] = "_mediaEditing" },
            StatusesColors = new Dictionary<EAdStatus, Color> { [EAdStatus.Editing] = Color.FromHex("FFB454") },
        });
        // Only the second card, i == 1, is being edited; the other three wait, so one sample shows
        // both statuses.
        for (var i = 0; i < 4; i++)
            view.AddCard(new(i, CitizenAdverts.All[i].Name.Key, CitizenAdverts.All[i].Text.Key, i == 1 ? EAdStatus.Editing : EAdStatus.Waiting));
    }
}
