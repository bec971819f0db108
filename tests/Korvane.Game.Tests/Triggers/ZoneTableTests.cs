/*
 * Checks that a furniture list names an id repeated within or across its tables just once, and
 * finds zones by id in the further tables too.
 */
using System.Numerics;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.AssetManagement;

namespace Korvane.Game.Tests.Triggers;

public sealed class ZoneTableTests
{
    [Fact]
    public void An_id_that_occurs_twice_is_named_once_also_across_tables()
    {
        // Id 3 stands once in the first table and twice in the second, 5 once in each, 8 once.
        var list = new FurnitureList(Table(3, 5), [Table(3, 3, 5, 8)]);

        Assert.Empty(list.HospitalBedsTable.Validate());
        Assert.Equal(["Duplicate id in zone: 3", "Duplicate id in zone: 5"], list.Validate());
        Assert.True(list.TryGetZoneById(8, out _));
        Assert.False(list.TryGetZoneById(4, out _));
    }

    private static TriggerZonesTable Table(params uint[] ids) =>
        new(AssetKeys.Of("Bed"), [.. ids.Select(id => new ClientZoneData(id, "Bed", default, Vector3.One))]);
}
