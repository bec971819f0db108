/*
 * Checks that denying an advert pays its price back and sends the refusal notice only once the
 * world can be saved. A directory placed at the path of the second save file makes the first
 * denial fail, and the second denial shows that the advert was kept and can still be refused.
 */
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Chat;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class AdvertTests
{
    [Fact]
    public void A_refused_advert_brings_its_price_back_also_after_a_full_disk()
    {
        using var city = new TestCity();
        var editor = city.Enter(1);
        var (player, body, office, advert) = (city.Resolve<WorldPlayers>().FindCharacter(1)!, editor.Client.LocalPlayer!.Object, Places.Named("media_1").Position, 0);
        var media = body.Get<NetworkMediaFractionProvider>();
        foreach (var word in (string[])["money 500", "join media 2", FormattableString.Invariant($"tp {office.X} {office.Y}")])
            city.Say(word);
        city.Run(0.3);
        body.Transform.Position = new(office.X, 20, office.Y);
        // The handler keeps the earlier number when a different card arrives, so only the advert
        // sent below can set it.
        media.MessageAdded += card => advert = card.OriginalText == "Soup at eight" ? card.MessageId : advert;
        using (city.World.Host.Enter())
            city.Resolve<ChatKeeper>().CmdMessageSendRequested(null!, EChatType.Advertisements, "Soup at eight", player.Connection);

        Directory.CreateDirectory(Path.Combine(city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there between two saves
        city.Run(60);
        var heard = editor.HearNotices();
        media.DenyAdMessage(advert);
        city.Run(60);
        // 500 less the price of 200 leaves 300: neither the refund nor the notice may show before
        // the denial is stored.
        Assert.Equal((300ul, false), (Money(), heard.Contains("_mediaRefused")));
        media.DenyAdMessage(advert); // it has come back
        city.RunUntil(() => Money() == 500 && heard.Contains("_mediaRefused"));

        ulong Money() => city.Resolve<Purses>().Get(player.Holder);
    }
}
