/*
 * Brings the gang feature into the game's content: its goods, its texts, the look of networked
 * graffiti, the capture screen and a gallery sample of that screen. Dress takes a built object and
 * its kind, and hangs the drawings from GraffitiLooks on it when the kind is NetworkGraffiti. The
 * item rows come from GangGoods and the sample's gang data from Territories.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Map;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Fraction.Gang;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Fraction;

/// <summary>Fights for territories.</summary>
public sealed class GangContent : FeatureContent
{
    public override IEnumerable<Item> Items => GangGoods.All;

    /// <summary>
    /// Placeholders are filled by number, so both languages need the same ones: in the fight
    /// messages {0} is the place and {1} a gang. The second rank named in _gangRankTooLow is the
    /// one at which FactionTable adds GangCapture, so the two change together.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        new("_offerDraw", "Draw", "Рисовать"),
        new("_gangNoTerritory", "Nobody fights for this place. Territories have colours on the map.", "За это место не дерутся. Территории на карте цветные."),
        new("_gangOwnTerritory", "This is yours already. Go where the map has another colour.", "Здесь и так ваши. Идите туда, где на карте другой цвет."),
        new("_gangRankTooLow", "You can fight beside your gang already. To begin a fight, get the next rank first.", "Драться вместе с бандой уже можно. Начинать бой — со второго ранга."),
        new("_gangBusy", "One of the two gangs is fighting already. Try again in two minutes.", "Одна из банд уже дерётся. Попробуйте через две минуты."),
        new("_gangFightBegins", "{0}: {1} want it. You have two minutes.", "{0}: сюда идёт банда «{1}». У вас две минуты."),
        new("_gangFightOurs", "{0}: your gang wants it. Be there in two minutes.", "{0}: ваша банда берёт территорию. Будьте там через две минуты."),
        new("_gangFightOver", "{0}: the fight is over. It belongs to {1}.", "{0}: бой окончен. Теперь здесь {1}."),
        new("_gangNoPaint", "You need spray paint. The gang's back room makes it.", "Нужен баллончик с краской. Их делают в подсобке банды."),
        new("_gangOwnDrawing", "This one is yours. Find a wall of somebody else.", "Это ваш рисунок. Найдите чужую стену."),
        new("_gangDrawn", "Looks better already. Walls to go: {0}.", "Так гораздо лучше. Осталось стен: {0}."),
        new("_gangRoundDone", "The city is prettier. You earn {0}.", "Город стал красивее. Вам начислено {0}."),
        new("_gangAttack", "Attack", "Атака"),
        new("_gangDefence", "Defence", "Защита"),
        new("_gangKillsCap", "first to {0}", "до {0}"),
        new("_gangOwnStats", "You: wins {0}, falls {1}", "Вы: побед {0}, падений {1}"),
    ];

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Other kinds are left as they came.
        if (kind != NetworkedKind.NumberOf<NetworkGraffiti>())
            return;

        TriggerPointObject.Dress<InteractionTriggerPointMarker>(built, new GameObject("Nothing")); // the drawing is sign enough
        var wall = GraffitiLooks.Build();
        // Asked from the origin with +z as the direction, DrawingFrom gives an offset from the
        // parent instead of a place in the world.
        wall.Transform.LocalPosition = GraffitiWalls.DrawingFrom(Vector3.Zero, Vector3.UnitZ);
        // The largest cloud in GraffitiLooks runs from -128 to 132 before smoothing, about 260
        // centimetres, so this leaves about 195.
        wall.Transform.LocalScale = new(0.75f); // fits between two windows
        built.Add(wall);
    }

    public override IEnumerable<ScreenRow> Screens => [Screen<GangCaptureViewProvider, GangCaptureView>(EViewSortingOrder.Background)];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("gang-capture", static () => HudScreens.Show(HudScreens.Fill(new GangCaptureView(), static view =>
        {
            view.Initialize(Territories.Gangs, new(EFraction.Gang1, EFraction.Gang2, 107, 10));
            // The numbers in each pair differ, so sides shown the wrong way round are easy to
            // spot.
            view.ChangeCounts(4, 7);
            view.ChangeStats(2, 1);
        }))),
    ];
}
