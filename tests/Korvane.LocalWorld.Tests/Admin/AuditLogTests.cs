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

    private sealed class Note
    {
        public string Text { get; set; } = "";
    }
}
