/*
 * Runs a content host and its clients inside one temporary folder and checks where a piece of
 * content comes from. Open puts a StockBundles over that folder, Build fills it, and FolderSource
 * answers a client's requests from the same files in place of a network. Start then runs a client
 * that fetches and asks, and the words tell which way they took: "delivered" came out of a bundle,
 * "made here" came from the fallback. Folder, source and client cache outlast a single Open or
 * Start, so the order of calls matters within a test.
 */
using System.Net;
using System.Text;
using Korvane.Content.Audio;
using Korvane.Content.Catalogue;
using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Items;
using Korvane.Content.Objects;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Wardrobe;
using Korvane.Content.Storage;
using Korvane.Content.Traffic;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon.Assets;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Content.Tests.Delivery;

using Catalogue = Quillon.Assets.Catalogue; // here, or the catalogue of items would hide it

public sealed class StockTests : IDisposable
{
    private const string Address = "words/greeting";

    private static readonly string Ordered = Stock.OnOrder("words", "Farewell, friend");

    private readonly TempFolder _folder = new();
    private readonly FolderSource _source;
    private StockBundles _bundles = null!; // each test opens a host first

    public StockTests() => _source = new(_folder.Path);

    /// <summary>
    /// Shared by successive clients of a test, so a second Start finds what the first one kept. It
    /// lies in the temporary folder and goes with it.
    /// </summary>
    private string ClientCache => Path.Combine(_folder.Path, "client");

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_city_out_of_its_bundle_is_drawn_like_the_one_that_was_planned()
    {
        var planned = SharedCity.GetPlanAsync().Result;
        Open(new(stock => [() => SharedCity.Pack(stock)], []));
        _bundles.Build();

        // Miss throws when it is asked to make something, so a plan that comes back at all has
        // come out of the bundle.
        var read = Start(stock => CityPlanner.From(stock, Miss<CityPlan>));
        var lanes = Start(stock => stock.Get("lanes/lanes", Miss<Lanes>, SharedCity.PartsOf(read)));

        // The other way to a plan: it is there before any stock, and only its contents are taken
        // from the delivery afterwards. OnlyFrom makes that step throw if something is missing.
        var drawnBefore = CityPlanner.From(Stock.None, () => planned);
        Start(stock =>
        {
            drawnBefore.LeaveContentsIn(new OnlyFrom(stock));
            return true;
        });

        Assert.Equal(planned.Streets.Blocks.Select(block => block.District), read.Streets.Blocks.Select(block => block.District));
        Assert.Equal(SharedCity.GetLanesAsync().Result.All.Select(lane => lane.Length), lanes.All.Select(lane => lane.Length));
        Assert.All(Places.All, place => Assert.Equal((planned.FindDoor(place), planned.FindDoor(place)), (read.FindDoor(place), drawnBefore.FindDoor(place))));
        // One cell at the middle of each district and the one with the fountain stand for the
        // whole city. Draw compares the number of vertices in each layer, not where they lie.
        foreach (var cell in Districts.All.Select(district => CityPlan.CellAt(Polygon.Centroid([.. district.Border]))).Append(CityPlan.CellAt(FerrySquare.Fountain)))
            Assert.Equal(Draw(planned, cell), Draw(read, cell));

        static int[] Draw(CityPlan plan, int cell) => [.. CellBuilder.Build(plan, cell).Layers.Select(static layer => layer.Mesh.VertexCount)];
    }

    [Fact]
    public void A_later_start_needs_no_source_and_the_host_builds_nothing_twice()
    {
        Build("delivered");
        Assert.Equal("delivered", Start(Greet));

        // A new host over the same folder finds a whole bundle of this build and keeps it. That is
        // why the last start below still reads "delivered", and not the new words.
        Build("built again");
        _source.IsReachable = false;

        Assert.Equal("delivered", Start(Greet));
        // Without its cache the client has to ask the host again; otherwise the last check would
        // only prove once more what the client had kept.
        PatientFile.DeleteFolder(ClientCache);
        _source.IsReachable = true;
        Assert.Equal("delivered", Start(Greet));
    }

    [Theory]
    [InlineData("source out of reach")]
    [InlineData("damaged on the host")]
    [InlineData("damaged on the client")]
    [InlineData("half a catalogue")]
    [InlineData("another build")]
    public void A_fault_costs_only_time_and_the_next_start_mends_it(string fault)
    {
        Build("delivered");
        var catalogue = Path.Combine(_bundles.Folder, "catalogue.json");
        switch (fault)
        {
            case "source out of reach":
                _source.IsReachable = false;
                break;
            case "damaged on the host":
                Damage(_bundles.Folder);
                break;
            case "damaged on the client":
                // The client has to fetch once, or there would be no bundle in its cache to
                // damage.
                Start(Greet);
                Damage(ClientCache);
                break;
            case "half a catalogue":
                // Forty characters leave JSON that breaks off in the middle.
                File.WriteAllText(catalogue, File.ReadAllText(catalogue)[..40]);
                break;
            default:
                // The catalogue stays readable, but no longer carries the stamp of this build.
                File.WriteAllText(catalogue, File.ReadAllText(catalogue).Replace(StockStamp.Value, "older"));
                break;
        }

        Assert.Equal("made here", Start(Greet));

        // Both repairs are made for every fault: the source answers again, and a new host goes
        // over its folder. The words are the same as before, so it doesn't matter whether a bundle
        // was kept or built anew.
        _source.IsReachable = true;
        Build("delivered");
        Assert.Equal("delivered", Start(Greet));
    }

    [Fact]
    public void Whoever_would_wait_long_for_a_slow_line_gets_what_is_made_here()
    {
        Build("delivered");
        _source.IsSlow = true;
        // Start would hide the host, and this test has to make it busy and to read its clock
        // afterwards.
        using var client = new TestHost(options => options with { Http = _source, CacheFolder = ClientCache });
        (client.Host.Assets.Source, client.Host.App.IsBusy) = ("http://localhost", true);
        var stock = DeliveredStock.Of(client.Host);

        // FolderSource never finishes a slow bundle, so this returns only because the fetch gives
        // up by itself. The range below says when, in seconds of the test host.
        client.Finish(stock.FetchAsync());

        Assert.InRange(client.Host.Time.RealTime, 10, 60);
        Assert.Equal("made here", Greet(stock));
    }

    [Fact]
    public void A_bundle_of_another_build_that_a_scanner_reads_is_in_nobodys_way()
    {
        Build("outdated");
        var catalogue = Path.Combine(_bundles.Folder, "catalogue.json");
        File.WriteAllText(catalogue, File.ReadAllText(catalogue).Replace(StockStamp.Value, "older"));
        // OpenRead lets others read but not write, and on Windows the file can't be deleted either
        // while it is open. The host must get its new bundle out without touching this one.
        using var scanner = File.OpenRead(Directory.GetFiles(_bundles.Folder, "*.zip").Single());

        Build("delivered");

        Assert.Equal("delivered", Start(Greet));
    }

    [Fact]
    public void A_bundle_that_the_host_has_built_again_arrives_although_its_bytes_differ()
    {
        Build("delivered");
        Damage(_bundles.Folder);
        Start(Greet); // keeps the catalogue, and refuses the bundle

        // The damaged bundle is not kept, so this host really builds, and other words give other
        // bytes. The client still holds the catalogue of the first build and must not insist on
        // it.
        Build("built again");

        Assert.Equal("built again", Start(Greet));
    }

    [Fact]
    public void Every_kind_of_thing_travels_and_comes_back_out_of_its_bundle()
    {
        var orders = StockList.OfGame.Orders.ToArray();
        // Beginnings of addresses. The first order that fits each one is packed, and First throws
        // if a kind has no order any more.
        string[] samples = ["orders/clicks/", "orders/maps/3-3", "orders/wardrobe/hands", "orders/interiors/jail", "orders/icons/1-", "orders/icons/vehicle"];
        Action<Stock>[] street =
        [
            stock => ClipBook.Men.DrawAll(stock), stock => CityMaterials.Jobs(stock).ElementAt((int)Skin.Brick)(), stock => SoundBank.Jobs(stock).First()(),
            stock => new FabricPictures(stock).ReliefOf(Fabric.Knit), stock => VehicleMeshes.Jobs(stock).First()(), HandItems.Pack, ObjectModels.Pack, Beasts.Pack,
            stock => CityArt.Jobs(stock).Take(5).ToList().ForEach(static job => job()),
        ];
        var chosen = Array.ConvertAll(samples, start => orders.First(order => order.Address.StartsWith(start, StringComparison.Ordinal)));
        // The same actions serve twice: here they fill the host's stock, and below they ask a
        // client through OnlyFrom. An address that differed between packing and reading would end
        // in Miss.
        Open(new(stock => street.Select(job => (Action)(() => job(stock))), chosen));
        _bundles.Build();
        _bundles.BuildOrders();

        // This covers all orders of the game, not just the chosen samples, since two orders with
        // one address could not be told apart.
        Assert.Distinct(orders.Select(static order => order.Address));
        Assert.All([.. street, .. chosen.Select(static order => order.Pack)], ask => Start(stock =>
        {
            ask(new OnlyFrom(stock));
            return true;
        }));
    }

    [Fact]
    public void Whatever_somebody_puts_on_can_be_ordered()
    {
        var random = new Random(1);
        var clothes = ItemCatalogue.All.Select(static item => item.Effect).OfType<Clothes>().ToArray();
        // Each look is an invented person who puts on eight random pieces one after another. The
        // fixed seed repeats the same looks in every run, but the query is lazy and would draw
        // others if it were enumerated twice.
        var looks = Enumerable.Range(0, 2000).Select(_ => random.GetItems(clothes, 8).Aggregate(Crowd.Invent(random), static (look, item) => look.Wearing(item)));

        // The first set is the larger one: every part that a look needs must be among the orders,
        // while orders that no look needs are allowed.
        Assert.Subset(PersonMeshes.Orders.Select(static order => order.Address).ToHashSet(),
            looks.SelectMany(static look => PersonMeshes.PartsOf(look)).Select(static part => part.Address).ToHashSet());
    }

    [Fact]
    public void An_order_is_built_when_it_is_first_asked_for_and_listed_from_then_on()
    {
        Build("delivered");
        // Build runs only the jobs of the list. The order is known to the host but has no bundle
        // yet, so the catalogue doesn't name it.
        Assert.DoesNotContain(Ordered, Listed().Assets.Select(static asset => asset.Address));

        Assert.Equal("delivered", Start(Part));

        Assert.Equal(["words"], Listed().Assets.Single(static asset => asset.Address == Ordered).Labels);
        // Building an order rewrites the catalogue, and its entries must still agree with the
        // files that lie beside it.
        Assert.All(Listed().Bundles, bundle => Assert.Equal(BundleFile.Describe(Path.Combine(_bundles.Folder, bundle.Name)), bundle));
        _source.IsReachable = false;
        Assert.Equal("delivered", Start(Part));

        Catalogue Listed() => Json.Read<Catalogue>(File.ReadAllBytes(Path.Combine(_bundles.Folder, Catalogue.FileName)))!;
    }

    [Theory]
    [InlineData("", "delivered", true)]
    [InlineData("words.zip", "made here", false)]
    [InlineData(Catalogue.FileName, "made here", false)]
    public void What_came_with_the_program_is_read_from_there_unless_it_is_damaged(string damaged, string words, bool isWhole)
    {
        Build("delivered");
        // An empty name means that nothing is damaged. The others hit the bundle or the catalogue,
        // and either is enough to make the shipped stock not whole.
        if (damaged.Length > 0)
            Damage(_bundles.Folder, damaged);

        var shipped = new ShippedStock(_bundles.Folder);

        Assert.Equal((isWhole, words), (shipped.IsWhole, shipped.Get(Address, static () => "made here")));
    }

    [Fact]
    public void What_everybody_wants_soon_is_there_before_somebody_asks()
    {
        var made = new List<string>();
        Open(new(static _ => [], [OrderOf("pie") with { IsSoonWanted = true }, OrderOf("opera")]));

        // A token that is cancelled beforehand must stop the work before the first order.
        _bundles.BuildSoonWanted(new(canceled: true));
        Assert.Empty(made);
        _bundles.BuildSoonWanted(default);
        Assert.Equal(["pie"], made);
        // Asking for the order now finds the bundle; the list of made things stays at one "pie",
        // so it was not made a second time.
        Assert.NotNull(_bundles.Order(OrderOf("pie").Address));
        Assert.Equal(["pie"], made);

        StockOrder OrderOf(string name) => new(Stock.OnOrder("words", name), stock => stock.Read(Stock.OnOrder("words", name), () =>
        {
            made.Add(name);
            return Encoding.UTF8.GetBytes(name);
        }));
    }

    [Theory]
    [InlineData("a network that only has files", "delivered")]
    [InlineData("damaged on the host", "delivered")]
    [InlineData("still being built", "delivered")]
    [InlineData("lost on the host", "delivered")]
    [InlineData("damaged on the client", "delivered")]
    [InlineData("source out of reach", "made here")]
    [InlineData("unknown to the source", "made here")]
    public void An_order_arrives_whenever_somebody_has_it_or_can_build_it(string trouble, string expected)
    {
        Build("delivered");
        // In these two cases no bundle lies ready, so the order depends on whether the source has
        // a builder to ask.
        if (trouble is not ("unknown to the source" or "still being built"))
            _bundles.BuildOrders();
        switch (trouble)
        {
            case "damaged on the host":
                Damage(_bundles.Folder, "words-*");
                break;
            case "still being built":
                // Two requests for the order are answered with Accepted, as 2 and 1 are above
                // zero, and the third gets the result. The client has to keep asking.
                _source.Delays = 2;
                break;
            case "lost on the host":
                File.Delete(Directory.GetFiles(_bundles.Folder, "words-*").Single());
                break;
            case "damaged on the client":
                Start(Part);
                // A client keeps a bundle under a name that begins with its hash, which singles it
                // out from the other files in the cache.
                Damage(ClientCache, $"{BundleFile.Describe(Directory.GetFiles(_bundles.Folder, "words-*").Single()).Hash}*");
                break;
            case "source out of reach":
                _source.IsReachable = false;
                break;
            default:
                // Without a builder only files are served. That is enough if BuildOrders has run,
                // and leaves the client to itself if it has not.
                _source.Builder = null;
                break;
        }

        Assert.Equal(expected, Start(Part));
    }

    private static T Miss<T>() => throw new InvalidOperationException("It is not in stock");

    private static string Greet(Stock stock) => stock.Get(Address, static () => "made here");

    /// <summary>From its third letter on, as a song is read from anywhere.</summary>
    private static string Part(Stock stock)
    {
        // Build and this fallback both put two dots in front, which the position skips:
        // "..delivered" is read as "delivered". Dots in a result would show that the position was
        // ignored.
        using var bytes = stock.Read(Ordered, static () => "..made here"u8.ToArray());
        bytes.Position = 2;
        return new StreamReader(bytes).ReadToEnd();
    }

    /// <summary>
    /// Flips one bit a third of the way into the file. The length stays as it was, so only a look
    /// at the content can find it. Single throws unless exactly one file fits the name.
    /// </summary>
    private static void Damage(string folder, string name = "*.zip")
    {
        var file = Directory.GetFiles(folder, name, SearchOption.AllDirectories).Single();
        var bytes = File.ReadAllBytes(file);
        bytes[bytes.Length / 3] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>A new run of the content host.</summary>
    private void Open(StockList list) => _source.Builder = _bundles = new(_folder.Path, list);

    /// <summary>
    /// Offers the same words twice, as a job that is built at once and as an order that waits until
    /// BuildOrders or a client asks for it.
    /// </summary>
    private void Build(string words)
    {
        Open(new(stock => [() => stock.Get(Address, () => words)], [new(Ordered, stock => stock.Read(Ordered, () => Encoding.UTF8.GetBytes($"..{words}")))]));
        _bundles.Build();
    }

    private T Start<T>(Func<Stock, T> use)
    {
        using var client = new TestHost(options => options with { Http = _source, CacheFolder = ClientCache });
        client.Host.Assets.Source = "http://localhost";
        var stock = DeliveredStock.Of(client.Host);
        var fetching = stock.FetchAsync();
        // A failed fetch counts as completed too, so the stock is used either way and can fall
        // back. The client lives until use has returned.
        client.RunUntil(() => fetching.IsCompleted);
        return use(stock);
    }

    /// <summary>Lets nothing be made on the spot.</summary>
    private sealed class OnlyFrom(Stock stock) : Stock
    {
        public override T Get<T>(string address, Func<T> make, IEnumerable<object> shared) => stock.Get(address, Miss<T>, shared);
        public override Stream Read(string address, Func<byte[]> make) => stock.Read(address, Miss<byte[]>);
    }

    /// <summary>A content network: it has files, and perhaps somebody who takes orders.</summary>
    private sealed class FolderSource(string folder) : HttpMessageHandler
    {
        public bool IsReachable { get; set; } = true;
        public bool IsSlow { get; set; }
        public StockBundles? Builder { get; set; }
        public int Delays { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            var file = folder + request.RequestUri!.AbsolutePath;
            // Only bundles are slow; the catalogue still arrives. This task ends in no other way
            // than by the caller's token.
            if (IsSlow && file.EndsWith(".zip"))
                return new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(token);
            // What is left of the path without the folder is tried as the address of an order. The
            // answer is what the builder returns, as JSON; the bytes of a bundle are a request of
            // their own, served as a file below.
            if (IsReachable && Builder?.Order(request.RequestUri.AbsolutePath.Replace($"/{StockBundles.FolderName}/", "")) is { } built)
                return Task.FromResult(Delays-- > 0 ? new(HttpStatusCode.Accepted) : new HttpResponseMessage { Content = new ByteArrayContent(Json.WriteBytes(built)) });

            return !IsReachable ? throw new HttpRequestException("The cable is pulled")
                : Task.FromResult(File.Exists(file) ? new HttpResponseMessage { Content = new ByteArrayContent(File.ReadAllBytes(file)) } : new(HttpStatusCode.NotFound));
        }
    }
}
