/*
 * Sends a synthetic vowel through pairs of speech encoders and decoders and judges the result by
 * size, shape and loudness. Codec picks the implementation, and Talk passes 100 frames through it,
 * filling _heard, which Likeness and Level then compare with _spoken. The test with random bytes
 * needs no encoder and feeds a decoder directly. Packet and sound buffers are fields, made before
 * a test runs, so Talk needs no new ones while its garbage is counted.
 */
using Quillon.Audio.Voice;
using Quillon.Desktop.Audio;
using Quillon.Testing;

namespace Quillon.Audio.Tests;

public sealed class SpeechCodecTests(ITestOutputHelper output)
{
    private const int Frame = VoiceStream.FrameSamples, Frames = 100;

    private readonly byte[] _packet = new byte[JitterBuffer.MaxPacketBytes];
    private readonly float[] _spoken = Vowel();
    private readonly float[] _heard = new float[Frames * Frame];

    [Theory]
    [InlineData("system", "system")]
    [InlineData("system", "managed")]
    [InlineData("managed", "system")]
    [InlineData("managed", "managed")]
    public void Everybody_understands_everybody_and_a_lost_packet_leaves_no_hole(string speaker, string listener)
    {
        var bytes = Talk(Codec(speaker).CreateEncoder(), Codec(listener).CreateDecoder());

        // What is heard may come later than what was spoken, so each shift from 0 to Frame - 1
        // samples is tried and the best one counts.
        var likeness = Enumerable.Range(0, Frame).Max(Likeness);
        // Looks at the lost frames 10, 20 and so on to 90. Frame 0 is lost too but left out, as
        // the decoder has heard nothing by then that it could carry on.
        var leastWhenLost = Enumerable.Range(1, Frames / 10 - 1).Min(lost => Level(_heard, lost * 10) / Level(_spoken, lost * 10));
        output.WriteLine($"{bytes / Frames} bytes a packet, likeness {likeness:0.00}, {leastWhenLost:0%} of the level when lost");
        Assert.InRange(bytes / Frames, 10, 70);
        Assert.InRange(likeness, 0.8f, 1);
        Assert.InRange(leastWhenLost, 0.2f, 1.5f);
    }

    [Fact]
    public void Speaking_and_hearing_with_the_library_of_the_system_leave_no_garbage()
    {
        var codec = Codec("system");
        var (encoder, decoder) = (codec.CreateEncoder(), codec.CreateDecoder());

        // Encoder and decoder are created before this, so their own memory doesn't count, only
        // that of talking.
        Assert.Equal(0, Allocations.Of(() => Talk(encoder, decoder)));
    }

    [Theory]
    [InlineData("system")]
    [InlineData("managed")]
    public void Rubbish_does_not_end_the_mixer(string listener)
    {
        var (decoder, random) = (Codec(listener).CreateDecoder(), new Random(1));
        for (var i = 0; i < 2_000; i++)
        {
            random.NextBytes(_packet);
            var count = decoder.Decode(_packet.AsSpan(0, random.Next(80)), _heard.AsSpan(0, Frame));
            Assert.InRange(count, 0, Frame);
            Assert.True(_heard.Take(count).All(float.IsFinite));
        }
    }

    private static ISpeechCodec Codec(string kind)
    {
        ISpeechCodec? codec = kind == "system" ? SystemOpus.Find() : new ManagedOpus();
        // Only the library of the system can be missing. The test is then skipped instead of
        // failed.
        Assert.SkipWhen(codec is null, "This system has no Opus library");
        return codec;
    }

    /// <summary>A voice of 140 Hz with its overtones, which rises and falls a little.</summary>
    private static float[] Vowel() => [.. Enumerable.Range(0, Frames * Frame).Select(static i =>
    {
        var seconds = i / (float)AudioFormat.SampleRate;
        var phase = MathF.Tau * 140 * seconds + 3 * MathF.Sin(9 * seconds);
        return 0.1f * MathF.Sin(2 * phase) + 0.1f * MathF.Sin(5 * phase) + 0.05f * MathF.Sin(9 * phase);
    })];

    /// <summary>
    /// The root of the mean square of one frame, so the sign of the samples doesn't matter.
    /// </summary>
    private static float Level(float[] sound, int frame) => MathF.Sqrt(sound.Skip(frame * Frame).Take(Frame).Average(static x => x * x));

    /// <summary>Every tenth packet is lost. Returns the bytes of all.</summary>
    private int Talk(ISpeechEncoder encoder, ISpeechDecoder decoder)
    {
        var bytes = 0;
        for (var i = 0; i < Frames; i++)
        {
            var length = encoder.Encode(_spoken.AsSpan(i * Frame, Frame), _packet);
            // An empty packet stands for a lost one. The frame is encoded all the same, so the
            // encoder goes on as if it knew nothing of the loss, and its bytes count.
            decoder.Decode(_packet.AsSpan(0, i % 10 == 0 ? 0 : length), _heard.AsSpan(i * Frame, Frame));
            bytes += length;
        }

        return bytes;
    }

    /// <summary>1 when what is heard so many samples later has just the shape of what was spoken.</summary>
    private float Likeness(int delay)
    {
        var (both, spoken, heard) = (0f, 0f, 0f);
        // Ends one frame early, so that i + delay stays within _heard for delays up to Frame.
        // Every seventh sample is enough for a comparison and saves time.
        for (var i = 0; i < _spoken.Length - Frame; i += 7)
        {
            var (a, b) = (_spoken[i], _heard[i + delay]);
            (both, spoken, heard) = (both + a * b, spoken + a * a, heard + b * b);
        }

        // Dividing by the energy of both takes the loudness out: a sound heard at half the level
        // gives 0.5 / sqrt(0.25) = 1.
        return both / MathF.Sqrt(spoken * heard);
    }
}
