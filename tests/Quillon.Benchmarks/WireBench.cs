/*
 * Compares the project's own wire form with MemoryPack on one sample update, by size and by the
 * time to write it and read it back. Run lets Time measure both in turns, keeps the fastest round
 * of each and adds two rows to the table, whose last argument is derived from MemoryPack's result.
 */
using System.Buffers;
using System.Diagnostics;
using System.Numerics;
using MemoryPack;
using Quillon.Network;

namespace Quillon.Benchmarks;

/// <summary>What a person who walks tells the others, in our wire form and in that of the fastest general serializer.</summary>
[MemoryPackable]
[NetworkMessage]
public readonly partial record struct WalkUpdate(
    uint NetId, ulong Changes, Vector3 Direction, float Speed, bool IsGrounded, int State, int Turn, uint? Vehicle, string? Gesture);

internal static class WireBench
{
    private const int Rounds = 50;
    private const int Updates = 20_000;

    public static void Run(Table table)
    {
        var update = new WalkUpdate(312, 0b10011, new Vector3(0.6f, 0, 0.8f), 1.4f, true, 12, -1, null, "wave");
        var writer = new WireWriter();
        var reader = new WireReader();
        var buffer = new ArrayBufferWriter<byte>(1500);

        // In turns, so that both meet the same noise.
        var (ours, theirs) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            ours = Math.Min(ours, Time(() =>
            {
                // Writer, reader and buffer are reused from call to call and merely set back here,
                // so their construction is not part of the time.
                update.Write(writer.Restart());
                reader.Reset(writer.Segment);
                return WalkUpdate.Read(reader).Speed;
            }));
            theirs = Math.Min(theirs, Time(() =>
            {
                buffer.ResetWrittenCount();
                MemoryPackSerializer.Serialize(buffer, update);
                return MemoryPackSerializer.Deserialize<WalkUpdate>(buffer.WrittenSpan).Speed;
            }));
        }

        table.Add($"a state update, which MemoryPack makes {buffer.WrittenCount} bytes of", writer.Length, "bytes", buffer.WrittenCount - 1);
        table.Add($"written and read, which takes MemoryPack {theirs:0} ns", ours, "ns", theirs * 2);
    }

    private static double Time(Func<float> once)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Updates; i++)
            once();
        // This is the mean of one batch: 20,000 calls in 2 ms make 100 ns, the call of the
        // delegate included.
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds / Updates;
    }
}
