using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Quillon.Network;

namespace Korvane.Game.Tests.Network;

public sealed class RecordTests
{
    [Theory]
    [InlineData(false, Label = "with nothing in them")]
    [InlineData(true, Label = "with another value in each field, so that no two can be swapped")]
    public void Records_arrive_as_they_left(bool isFilled)
    {
        var bytes = Bytes(isFilled ? new Filler().Make<AllRecords>() : default);
        var reader = new WireReader(bytes);
        Assert.Equal(bytes, Bytes(AllRecords.Read(reader)));
        Assert.Equal(0, reader.Remaining);
    }

    [Fact]
    public void Records_in_records_add_no_bytes_but_classes_say_whether_they_are_there()
    {
        var sent = new Sample(
            new(EParkingLotType.Parking, new("a", new PointData(Vector3.UnitX, Quaternion.Identity))), new TabletInfo([null!]),
            new InventoryData([new(300, 2, default, OwnerId: 5)], 1));
        Assert.Equal(
            "02" + "020061" + "0000803F0000000000000000" + "0000000000000000000000000000803F" + "01" + "02" + "00" +
            "02" + "F13C" + "02" + "000000" + "0105000000" + "0000803F", Convert.ToHexString(Bytes(sent)));

        var received = Sample.Read(new WireReader(Bytes(sent)));
        Assert.Equal(sent.Inventory.ToItemsData(), received.Inventory.ToItemsData());
        Assert.NotEqual(sent.Inventory, received.Inventory); // news from a server are never the same inventory
    }

    private static byte[] Bytes<T>(T message) where T : INetworkMessage<T>
    {
        var writer = new WireWriter();
        message.Write(writer);
        return writer.Written.ToArray();
    }
}

[NetworkMessage]
public readonly partial record struct Sample(ParkingLotSyncData Lot, TabletInfo? Tablet, InventoryData Inventory);
