/*
 * Checks what reaches audit.jsonl, and that trouble with that file doesn't keep the world's state
 * from being saved. Each test acts on a TestCity and restarts it before reading, so that pending
 * writes are on disk by then.
 */
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Admin;

public sealed class AuditLogTests
{
    [Fact]
    public void A_record_that_nobody_may_write_costs_no_save()
    {
        using var city = new TestCity();
        Directory.CreateDirectory(Path.Combine(city.World.Host.Options.DataFolder, "audit.jsonl")); // whoever writes there hears "access denied"
        city.Resolve<AuditLog>().Write(null, "TEST");
        city.Resolve<WorldState>().World.Get<Note>().Text = "kept";

        city.Restart();
        Assert.Equal("kept", city.Resolve<WorldState>().World.Get<Note>().Text);
    }

    /// <summary>Or a thief could refuse himself a thousand payments, until his theft has gone from the file.</summary>
    [Fact]
    public async Task Only_what_was_really_paid_stands_in_the_record()
    {
        using var city = new TestCity();
        city.Enter(1);
        city.Say("as 1 money 50");
        var (deals, purses) = (city.Resolve<Deals>(), city.Resolve<Purses>());
        var (ada, shop) = (Holder.Character(1), Holder.Business(1));
        using (city.World.Host.Enter())
        {
            // An answer that isn't null is a refusal. The payment of 7 is paired with one that
            // can't be met, and both must fail together: if the 7 went through alone, a hundred
            // rounds would cost 700.
            for (var i = 0; i < 100; i++)
                Assert.NotNull(await deals.CloseAsync(new(ada, Verb.Paid, "nothing"), purses.Pay(ada, shop, 7), purses.Pay(ada, shop, 1_000_000)));
            var paid = deals.CloseAsync(new(ada, Verb.Paid, "lunch"), purses.Pay(ada, shop, 7));
            // The deal may need the city's frames to finish, so the city runs before the await.
            city.RunUntil(() => paid.IsCompleted);
            Assert.Null(await paid);
        }

        var file = Path.Combine(city.World.Host.Options.DataFolder, "audit.jsonl");
        city.Restart();
        var lines = File.ReadAllLines(file);
        Assert.DoesNotContain(lines, static line => line.Contains("nothing"));
        Assert.Single(lines, static line => line.Contains("lunch"));
    }

    [Fact]
    public void A_record_that_has_grown_large_makes_way_for_a_new_one()
    {
        using var city = new TestCity();
        var file = Path.Combine(city.World.Host.Options.DataFolder, "audit.jsonl");
        using (var grown = File.Create(file))
            grown.SetLength(100_000_000); // takes no room on the disk
        city.Resolve<AuditLog>().Write(null, "TEST");

        city.Restart();
        // At least one byte shows that the new entry was written, at most 10,000 that the old
        // 100,000,000 are no longer in this file.
        Assert.InRange(new FileInfo(file).Length, 1, 10_000);
    }

    /// <summary>
    /// A piece of state of the test's own, to see whether a save still happens.
    /// </summary>
    private sealed class Note
    {
        public string Text { get; set; } = "";
    }
}
