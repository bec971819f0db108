/*
 * Tests how the server divides its time and its lines among clients, and when it closes a
 * connection. Wallets from Join send commands with Ask, and Till receives them on the server,
 * notes them in Heard, moves a hand-driven clock by their cost and may send an answer. The server
 * measures with that same clock, so costs don't depend on the machine that runs the tests. Tests
 * set Till's Milliseconds and Answer to choose what a command costs and what it sends back.
 */
namespace Quillon.Network.Tests;

/// <summary>Whoever sends what the world finds dear, and whoever plays on beside them.</summary>
public sealed class TurnsTests : IDisposable
{
    private readonly TestWorld _world = new();
    private readonly Till _till = new();
    private readonly List<string> _log = [];

    public TurnsTests()
    {
        // This clock stands still except in CmdPay, so the server sees no cost but the one a test
        // has set.
        _world.Server.Watch = _till.Watch;
        _world.Server.Answer(_till);
        _world.Server.Host.Log.Written += entry => _log.Add(entry.Text);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Clients_share_a_part_of_each_frame_and_the_rest_waits_in_order()
    {
        var (greedy, modest) = (Join(), Join());
        for (var i = 1; i <= 5; i++)
            greedy.Ask(i);
        modest.Ask(11);
        modest.Ask(12);
        _till.Milliseconds = _ => 2;

        var frames = new List<string>();
        // Frames in which nothing is heard are left out of the list, so the time that messages
        // need to arrive doesn't matter.
        while (_till.Heard.Count < 7)
        {
            var before = _till.Heard.Count;
            _world.Frame();
            if (_till.Heard.Count > before)
                frames.Add(string.Join(' ', _till.Heard.Skip(before).Select(static heard => heard.Amount)));
            modest.Ask(0); // later packets, whose time the waiting messages must not get
            _world.Clients[0].Send(new TimeSnapshotMessage());
        }

        // At 2 ms each, three commands fit into a frame. The two clients take turns, also across
        // frames: the first ends with 2 from greedy, so the next begins with 12 from modest.
        Assert.Equal(["1 11 2", "12 3 0", "4 0 5"], frames.Take(3));
        // Amounts 1 to 5 were sent together but are heard over three frames; each must still show
        // the time of its own sending.
        Assert.Single(_till.Heard.Where(static heard => heard.Amount is > 0 and < 10).Select(static heard => heard.SentAt).Distinct());
    }

    [Fact]
    public void Only_who_keeps_the_world_busy_for_ten_seconds_loses_the_line()
    {
        const int Cost = 20; // more than a whole frame
        var (greedy, modest) = (Join(), Join());
        _till.Milliseconds = static amount => amount;
        var unheard = 0;
        void Flood()
        {
            greedy.Ask(Cost);
            modest.Ask(0);
            _world.Frame();
            // Only the second frame of a round counts: if no 0 from modest is heard in it, the
            // round is unheard.
            _till.Heard.Clear();
            _world.Frame();
            unheard += _till.Heard.Exists(static heard => heard.Amount == 0) ? 0 : 1;
        }

        Play(9, Flood);
        // One long frame must not count as 60 busy seconds. With 9 and 0.5 seconds of flood greedy
        // is still below the limit of ten; the 2 seconds after that take it past.
        _world.Server.Host.Frame(60); // the world stands still
        Play(0.5, Flood);
        Assert.Equal(2, _world.Server.Connections.Count);
        Play(2, Flood);

        // Clients[1] is modest, who stays, while "client 1" in the log is greedy: the log's
        // numbers are not indexes into Clients.
        Assert.Equal(_world.Clients[1].Connection!.Id, Assert.Single(_world.Server.Connections).Id);
        Assert.Contains("The connection of client 1 was closed: for 10 seconds its messages have taken more time than there is", _log);
        Assert.InRange(unheard, 0, 1); // before the first command nobody could know what it costs
    }

    [Fact]
    public void A_machine_that_is_too_slow_for_everybody_costs_nobody_the_line()
    {
        var players = Enumerable.Range(0, 40).Select(_ => Join()).ToArray();
        _till.Milliseconds = static _ => 0.15; // 6 ms for all of them, in each frame

        // Runs longer than the ten seconds after which a single busy client is cut off; here each
        // of the 40 has only a small part in the load.
        Play(11, () =>
        {
            foreach (var player in players)
                player.Ask(1);
            _world.Frame();
        });

        Assert.Equal(players.Length, _world.Server.Connections.Count);
    }

    [Fact]
    public void What_waits_has_a_limit_also_where_hardly_a_frame_runs()
    {
        var greedy = Join();
        _till.Milliseconds = static _ => 60_000;
        for (var i = 0; _world.Server.Connections.Count > 0; i++)
        {
            // Keeps the loop from running forever if the server never closes the connection.
            Assert.InRange(i, 0, 100);
            for (var sent = 0; sent < 6000; sent++)
                greedy.Ask(1);
            _world.Clients[0].Host.Frame(1);
            _world.Server.Host.Frame(1);
        }

        Assert.Contains(_log, static line => line.EndsWith("of its messages wait"));
    }

    [Fact]
    public void Whoever_asks_for_more_than_their_line_takes_in_waits_for_it()
    {
        const int Asked = 6000;
        var (greedy, modest) = (Join(), Join());
        var (answer, left) = (new Receipt(1, [new Coin(1, new string('x', 1300))], Mood.Calm), Asked);
        // Only greedy, who asks with 1, gets the big receipt; modest gets null, so its own line
        // stays free.
        _till.Answer = (wallet, amount) => wallet.Server.TargetReceipt(amount == 1 ? answer : null);
        _world.Faults = new() { DelaySeconds = 1 };
        Play(2, () =>
        {
            for (var i = 0; i < 100 && left > 0; i++, left--)
                greedy.Ask(1);
            modest.Ask(2);
            _world.Frame();
        });

        // Far fewer than the 6000 asked, as the answers fill greedy's line and its commands have
        // to wait. RunUntil below then shows that they are only late: all the answers arrive.
        Assert.InRange(_till.Heard.Count(static heard => heard.Amount == 1), 500, 1500);
        Assert.InRange(_till.Heard.Count(static heard => heard.Amount == 2), 55, 65); // a second's worth, as the other one is on its way
        _world.RunUntil(() => greedy.Heard.Count >= Asked, seconds: 20);
        Assert.Equal(2, _world.Server.Connections.Count);
    }

    [Theory]
    [InlineData(0.02, 2, Label = "an honest player on a line that takes in too little")]
    [InlineData(20, 1, Label = "somebody who floods the world behind such a line")]
    public void Waiting_for_the_line_costs_nobody_the_line(double milliseconds, int stay)
    {
        var (slow, answers) = (Join(), new Receipt(1, [new Coin(1, new string('x', 1300))], Mood.Calm));
        // A bystander who sends nothing and stays connected, so that a count of 1 means that the
        // slow one was closed.
        Join();
        _till.Milliseconds = _ => milliseconds;
        _till.Answer = (wallet, _) => wallet.Server.TargetReceipt(answers);
        _world.Faults = new() { DelaySeconds = 5 };

        Play(60, () =>
        {
            for (var i = 0; i < 10; i++)
                slow.Ask(1);
            _world.Frame();
        });

        Assert.Equal(stay, _world.Server.Connections.Count);
    }

    private void Play(double seconds, Action frame)
    {
        // The end is worked out anew at each call, and the action runs whole, so a play can last a
        // little longer than asked.
        for (var end = _world.Server.Host.Time.RealTime + seconds; _world.Server.Host.Time.RealTime < end;)
            frame();
    }

    /// <summary>
    /// Takes the newest connection for the client just added and needs its player at once, so tests
    /// join everybody before they put a delay on the line.
    /// </summary>
    private Wallet Join()
    {
        var client = _world.AddClient();
        _world.SpawnWalker(_world.Server.Connections[^1]);
        return client.LocalPlayer!.Object.Get<Wallet>();
    }

    /// <summary>Each command takes as long as the test says.</summary>
    private sealed class Till : IWalletCommands
    {
        public HandWatch Watch { get; } = new();
        public List<(int Amount, double SentAt)> Heard { get; } = [];
        public Func<int, double> Milliseconds { get; set; } = static _ => 0;
        public Action<Wallet, int>? Answer { get; set; }

        /// <summary>
        /// The command is noted before its cost passes, and the answer goes out last.
        /// </summary>
        public void CmdPay(Wallet wallet, int amount, Coin[] coins, ClientConnection sender)
        {
            Heard.Add((amount, sender.RemoteTime));
            Watch.Advance(Milliseconds(amount));
            Answer?.Invoke(wallet, amount);
        }

        public void CmdWave(Wallet wallet, Mood mood, ClientConnection sender) { }
    }

    private sealed class HandWatch : TimeProvider
    {
        private long _now;

        public override long TimestampFrequency => 1_000_000;
        public override long GetTimestamp() => _now;
        /// <summary>
        /// The clock has a million ticks in a second, so 0.15 ms becomes 150 ticks; anything below
        /// a tick is cut off.
        /// </summary>
        public void Advance(double milliseconds) => _now += (long)(milliseconds * 1000);
    }
}
