using Korvane.LocalWorld.Admin;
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

    [Fact]
    public void A_record_that_has_grown_large_makes_way_for_a_new_one()
    {
        using var city = new TestCity();
        var file = Path.Combine(city.World.Host.Options.DataFolder, "audit.jsonl");
        using (var grown = File.Create(file))
            grown.SetLength(100_000_000); // takes no room on the disk
        city.Resolve<AuditLog>().Write(null, "TEST");

        city.Restart();
        Assert.InRange(new FileInfo(file).Length, 1, 10_000);
    }

    private sealed class Note
    {
        public string Text { get; set; } = "";
    }
}
