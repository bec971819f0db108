namespace Quillon.Network;

/// <summary>
/// Shares the world's time among its clients, whatever their messages cost: a quarter of each frame, one message each in turn.
/// The rest waits for the next frame.
/// </summary>
internal sealed class Turns(MessageTable<ClientConnection> messages, Clock clock)
{
    private const double FrameShare = 0.25, LeastSeconds = 0.005;
    private const double LongestFrame = 0.1; // one that took longer, as after a standstill, counts as this
    private const double LongestWait = 10;
    private const int MostWaitingBytes = 2 * 1024 * 1024; // more than can come in that time, unless hardly a frame runs

    /// <summary>Whoever takes more of the time than this comes after all who don't, however many they are.</summary>
    private const double ModestShare = 0.01;

    /// <summary>So much may be taken at once: a message can meet the collector, or code that has never run before.</summary>
    private const double Burst = 0.5;

    private readonly PriorityQueue<ClientConnection, (double ModestFrom, long Number)> _order = new();
    private readonly List<ClientConnection> _behind = [];
    private long _lastNumber;
    private double _left; // of the share, below 0 after a message that took more than there was

    /// <summary>Measures the messages. Where it stands still, none has to wait.</summary>
    public required TimeProvider Watch { get; set; }

    private double FrameSeconds => Math.Min(clock.UnscaledDelta, LongestFrame);

    public void Add(ClientConnection sender, ReadOnlySpan<byte> packet)
    {
        if (sender.Waiting.IsEmpty)
            Queue(sender);
        sender.Waiting.Add(packet);
    }

    /// <param name="close">Gets whoever has sent what can't be handled, and why.</param>
    public void Run(Action<ClientConnection, string> close)
    {
        var (start, taken, share) = (Watch.GetTimestamp(), 0.0, Math.Max(LeastSeconds, FrameSeconds * FrameShare));
        _left = Math.Clamp(_left, -LongestFrame, 0) + share;
        while (_order.TryPeek(out var sender, out var turn) && taken < (IsGreedy(turn.ModestFrom) ? _left : share))
        {
            _order.Dequeue();
            if (sender.IsBehind)
            {
                _behind.Add(sender); // or what somebody asks for and never takes in would fill the world's memory
                continue;
            }

            if (HandleNext(sender) is { } fault)
                close(sender, fault.Text);

            var before = taken;
            taken = Watch.GetElapsedTime(start).TotalSeconds;
            sender.ModestFrom = Math.Max(sender.ModestFrom, clock.WallTime) + (taken - before) / ModestShare;
            if (!sender.Waiting.IsEmpty)
                Queue(sender);
        }

        _left -= taken;
        foreach (var sender in _behind)
            Queue(sender);
        _behind.Clear();
    }

    /// <summary>Once a frame, after all had their turns. The reason to close the connection, or null.</summary>
    public string? Check(ClientConnection sender)
    {
        if (!sender.IsListenedTo)
            return null;

        if (sender.Waiting.IsEmpty)
            sender.WaitedSeconds = 0;
        else if (!sender.IsBehind) // else they wait for the line, and nobody's time is taken
            sender.WaitedSeconds += FrameSeconds;
        if (sender.Waiting.Length > MostWaitingBytes)
            return $"{sender.Waiting.Length} bytes of its messages wait";

        // On a machine that is too slow for all of them everybody may have to wait for long.
        return sender.WaitedSeconds > LongestWait && sender.ModestFrom > clock.WallTime + LongestFrame
            ? $"for {LongestWait} seconds its messages have taken more time than there is"
            : null;
    }

    private bool IsGreedy(double modestFrom) => (modestFrom - clock.WallTime) * ModestShare > Burst;

    private Breach? HandleNext(ClientConnection sender)
    {
        var waiting = sender.Waiting;
        if (!sender.IsListenedTo)
        {
            waiting.Clear();
            return null;
        }

        var (packet, next) = (waiting.First, waiting.Position);
        var fault = messages.HandleNext(sender, packet, ref next);
        if (next < packet.Count && fault is null)
            waiting.Position = next;
        else
            waiting.RemoveFirst();
        return fault;
    }

    private void Queue(ClientConnection sender) =>
        _order.Enqueue(sender, (Math.Max(sender.ModestFrom, clock.WallTime), ++_lastNumber));
}
