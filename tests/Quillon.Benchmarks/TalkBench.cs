/*
 * Measures what nearby voices cost a listener and how long a tone takes to reach another ear. The
 * constructor puts a voice server on a test network, which passes packets between the clients.
 * Each Mouth is one client with its own host, a tone for a microphone and an output that only
 * remembers the loudest sample. Run first compares the listener's frames with ten speakers loud
 * and muted, then uses a fresh pair to time tones that begin after a silence.
 */
using System.Numerics;
using Korvane.Game.Meta.VoiceChat;
using Quillon.Audio;
using Quillon.Audio.Voice;
using Quillon.Desktop;
using Quillon.Desktop.Audio;
using Quillon.Network;
using Quillon.Testing;

namespace Quillon.Benchmarks;

/// <summary>People who stand together and talk, each with a client of their own.</summary>
internal sealed class TalkBench : IDisposable
{
    private const int People = 10, Frames = 600, Tones = 12;
    private const float Audible = 0.01f;

    /// <summary>What <see cref="SdlAudioOutput"/> keeps ready, on average: a sound is heard so long after it was mixed.</summary>
    private const double DeviceSeconds = 0.035;

    private readonly TestNetwork _network = new(new NetworkTemplates());
    private readonly List<Mouth> _speakers = [];
    private readonly VoiceServer _voices;
    private byte[] _packet = new byte[512];

    private TalkBench()
    {
        var server = _network.Server;
        _voices = new VoiceServer((connection, packet, reliable) =>
            server.FindConnection(connection)?.Send(VoicePackets.Wrap(packet, ref _packet), reliable ? Channel.Reliable : Channel.Unreliable), new HostTimeProvider(server.Host.Time));
        server.Handle<VoicePacketMessage>((sender, message) => _voices.Receive(sender.Id, message.Packet.Bytes));
    }

    public static void Run(Table table)
    {
        table.Section($"{People} people who talk nearby");
        using (var crowd = new TalkBench())
        {
            var listener = crowd.Join(new Vector3(0, 0, 0));
            for (var i = 0; i < People; i++)
                crowd._speakers.Add(crowd.Join(new Vector3(MathF.Sin(i), 0, MathF.Cos(i)) * 5));
            crowd._network.Run(1);
            crowd.Measure(listener, isLoud: true); // warms up
            var (calm, usual) = crowd.Measure(listener, isLoud: false); // the line itself allocates a little every few seconds
            var (loud, bytes) = crowd.Measure(listener, isLoud: true);
            // The muted run has the same people and connections, so the difference is what the
            // voices add.
            table.Add("what their voices add to a frame, with decoding and mixing", loud - calm, "ms", 1);
            table.Add($"  and to the garbage of {Frames} frames", bytes - usual, "bytes", 0);
        }

        using var pair = new TalkBench();
        var (ear, mouth) = (pair.Join(Vector3.Zero), pair.Join(new Vector3(2, 0, 0)));
        pair._speakers.Add(mouth);
        pair._network.Run(1);
        var delays = Enumerable.Range(0, Tones).Select(_ => pair.SayTone(ear)).Order().ToArray();
        table.Add("a tone is on its way to the other's ear", delays[Tones / 2] * 1000, "ms", 150);
        table.Add("  at most", delays[^1] * 1000, "ms");
    }

    public void Dispose() => _network.Dispose();

    private Mouth Join(Vector3 place)
    {
        Mouth? mouth = null;
        var client = _network.AddClient(host => mouth = new Mouth(host, place));
        // This relies on AddClient having called the lambda before it returns. The number of
        // clients grows with each call and keeps the names apart.
        mouth!.Greet(client, $"speaker {_network.Clients.Count}");
        return mouth;
    }

    /// <returns>The mean time of the listener's frames, since packets don't come in each, and what all have allocated.</returns>
    private (double Milliseconds, long Bytes) Measure(Mouth listener, bool isLoud)
    {
        _speakers.ForEach(speaker => speaker.Broadcast.IsMuted = !isLoud);
        // A second passes before anything is counted, so that the change of muting has taken
        // effect for the listener.
        _network.Run(1);
        var (time, bytes, start, before) = (0.0, 0L, 0.0, 0L);
        // The two handlers stand at the outer ends of the frame, first in Input and last in Draw,
        // and so enclose the listener's own work. The frames of the other hosts aren't counted.
        // Both handlers are removed on return, or the next measurement would run them as well.
        using var first = listener.Host.Loop.Add(FramePhase.Input, () => (start, before) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread()), int.MinValue);
        using var last = listener.Host.Loop.Add(FramePhase.Draw, () =>
        {
            time += ThreadClock.Milliseconds - start;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }, int.MaxValue);
        for (var i = 0; i < Frames; i++)
            _network.Frame();
        return (time / Frames, bytes);
    }

    private double SayTone(Mouth ear)
    {
        var mouth = _speakers[0];
        mouth.Broadcast.IsMuted = true;
        // The pause lasts between 1 and 1.1 seconds at random, so the tones start at different
        // points of the frames and packets.
        _network.Run(1 + Random.Shared.NextDouble() * 0.1);
        // The peak is cleared only after the silence, or the end of the previous tone would count
        // as the arrival of this one.
        ear.Loudest = 0;
        var start = ear.Host.Time.RealTime;
        mouth.Broadcast.IsMuted = false;
        _network.RunUntil(() => ear.Loudest > Audible);
        // The delay is read from the ear's own clock, so it is as fine as a frame. The device's
        // share is added because the output here hears the mix without a device.
        return ear.Host.Time.RealTime - start + DeviceSeconds;
    }

    private sealed class Mouth
    {
        private readonly AudioSystem _audio;
        private readonly Vector3 _place;
        private VoiceChat? _chat; // null before the greeting

        public Mouth(Host host, Vector3 place)
        {
            (Host, _place) = (host, place);
            _audio = host.Add(new AudioSystem(host, new SilentOutput(Hear)));
            // Without an Opus library on the system no codec is added to the host.
            if (SystemOpus.Find() is { } opus)
                host.Add<ISpeechCodec>(opus);
        }

        public Host Host { get; }
        public VoiceBroadcast Broadcast { get; } = new("Voice@Default", 15) { IsMuted = true };

        /// <summary>Since it was set to 0.</summary>
        public float Loudest { get; set; }

        public void Greet(NetworkClient client, string name)
        {
            using var entered = Host.Enter();
            _audio.Listener.SetPose(_place, Quaternion.Identity);
            _chat = Host.Add(new VoiceChat(Host, new VoiceTransport(client), new ToneMicrophone(new HostTimeProvider(Host.Time))) { LocalName = name });
            // Each voice is played from (1, 0, 0), wherever its speaker has joined. That is a
            // distance of 1 from the listeners that Run measures, which are at the origin.
            _chat.Joined += voice => voice.Playback.SetPose(Vector3.UnitX);
            _chat.Add(Broadcast);
            _chat.Add(new VoiceReceipt("Voice@Default", 15));
            // The handlers, the broadcast and the receipt are in place before Start. Broadcast and
            // receipt must name the same channel, or nobody would hear the tone.
            client.Handle<VoicePacketMessage>(message => _chat.Receive(message.Packet.Bytes));
            _chat.Start();
        }

        private void Hear(ReadOnlySpan<float> stereo)
        {
            // Keeps the highest absolute sample of both channels, and it only ever rises until
            // SayTone sets it to 0.
            foreach (var sample in stereo)
                Loudest = MathF.Max(Loudest, MathF.Abs(sample));
        }
    }
}
