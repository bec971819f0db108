/*
 * Drives a test city to check what paid work brings: a limit on an hour's adverts, a shift's pay
 * for somebody who has left, and pay that can't be written to disk at first. The tests enter
 * character 1, let pay arise through Wages, run the city's clock and then compare purses, notices
 * or the size of the saved state. Publish is their shared way to earn from an advert.
 */
using System.Text.Json;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;

namespace Korvane.LocalWorld.Tests.Jobs;

public sealed class WagesTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    /// <summary>$900 for an advert, so that nine authors bring a little more than an hour may.</summary>
    [Fact]
    public void An_hour_brings_so_much_also_after_a_restart_and_then_all_of_it_is_forgotten()
    {
        _city.Enter(1);
        // Eight times $900 is $7,200, and the ninth advert brings just the $800 that is left up to
        // $8,000. The authors all differ, so it's the hour's total that cuts the pay, not a
        // repeated author.
        Assert.Equal([900, 900, 900, 900, 900, 900, 900, 900, 800, 0], Enumerable.Range(1, 10).Select(Publish));
        _city.Restart();
        _city.Enter(1);
        // Author 11 is new, so the zero shows that the hour's total has outlived the restart.
        Assert.Equal(0, Publish(11));
        var kept = Kept();
        _city.Run(3_600);
        // After an hour there is room again, also for author 1. The second zero comes from
        // repeating that author, as 12 is still paid.
        Assert.Equal([900, 0, 900], new[] { 1, 1, 12 }.Select(Publish));
        Assert.InRange(Kept(), 1, kept - 100);

        int Kept() => JsonSerializer.Serialize(_city.Resolve<WorldState>().OfCharacter(1)).Length;
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_shift_reads_later_what_it_has_brought()
    {
        var ada = _city.Enter(1);
        _city.Say("job porter");
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        _city.Resolve<Wages>().Owe(player, PaidWork.Shift, 70);
        ada.Client.Disconnect();
        _city.RunUntil(() => _city.Resolve<Purses>().Get(player.Holder) == 70);

        // The notice is awaited only after the loaded message, so the listener has to be in place
        // before that is sent.
        ada = _city.Enter(1, hasLoaded: false);
        var notices = ada.HearNotices();
        ada.Client.Send(new PlayerWorldLoadedMessage());
        _city.RunUntil(() => notices.Contains("_notificationsPorterPaid"));
    }

    [Fact]
    public void What_the_disk_refuses_comes_once_when_there_is_room_again()
    {
        _city.Enter(1);
        _city.Say("job porter");
        _city.Resolve<Wages>().Owe(_city.Resolve<WorldPlayers>().FindCharacter(1)!, PaidWork.Shift, 70);
        _city.Run(1);
        var file = Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1");
        File.Delete(file);
        Directory.CreateDirectory(file); // nothing can be written there
        Publish(1);
        _city.Say("job off");
        _city.Run(1);
        // Neither the shift's $70 nor the advert's $900 may show in a purse while the save fails.
        Assert.Equal((0ul, 0ul), (Get(EBalanceType.Cash), Get(EBalanceType.Bank)));

        Directory.Delete(file);
        _city.Run(130); // two saves
        // $900 and $70 make $970, so a retry that paid either of them twice would be seen here.
        Assert.Equal((0ul, 970ul), (Get(EBalanceType.Cash), Get(EBalanceType.Bank)));

        ulong Get(EBalanceType type) => _city.Resolve<Purses>().Get(Holder.Character(1), type);
    }

    private int Publish(int author)
    {
        var (wages, editor) = (_city.Resolve<Wages>(), _city.Resolve<WorldPlayers>().FindCharacter(1)!);
        Wage wage;
        using (_city.World.Host.Enter())
        {
            // The offset of 100 keeps the authors apart from character 1, who earns.
            wage = wages.Earn(editor, PaidWork.Advert, 900, Holder.Character((uint)author + 100));
            _city.World.Host.Tasks.Detach(wages.PayAsync(wage, new(editor.Holder, Verb.Published)));
        }

        _city.Run(0.1);
        return (int)wage.Paid;
    }
}
