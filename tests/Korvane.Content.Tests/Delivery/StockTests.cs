using System.Net;
using Korvane.Content.Audio;
using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.People.Clips;
using Quillon.Testing;

namespace Korvane.Content.Tests.Delivery;

public sealed class StockTests : IDisposable
{
    private const string Address = "words/greeting";

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvane-");
    private readonly FolderSource _source;
    private readonly StockBundles _bundles;

    public StockTests() => (_source, _bundles) = (new(_folder.FullName), new(_folder.FullName));

    private string ClientCache => Path.Combine(_folder.FullName, "client");

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void The_city_out_of_its_bundle_is_drawn_like_the_one_that_was_planned()
    {
        var planned = SharedCity.GetPlanAsync().Result;
        _bundles.Build(stock =>
        [
            () => SharedCity.Pack(stock), () => ClipBook.Men.DrawAll(stock), CityMaterials.Jobs(stock).ElementAt((int)Skin.Brick),
            SoundBank.Jobs(stock.Get).First(),
        ]);

        var read = Start(stock => stock.Get("plan/plan", Miss<CityPlan>));
        var lanes = Start(stock => stock.Get("lanes/lanes", Miss<Lanes>, SharedCity.PartsOf(read)));

        Assert.Equal(planned.Streets.Blocks.Select(block => block.District), read.Streets.Blocks.Select(block => block.District));
        Assert.Equal(SharedCity.GetLanesAsync().Result.All.Select(lane => lane.Length), lanes.All.Select(lane => lane.Length));
        Assert.All(Places.All, place => Assert.Equal(planned.FindDoor(place), read.FindDoor(place)));
        foreach (var cell in Districts.All.Select(district => CityPlan.CellAt(Polygon.Centroid([.. district.Border]))).Append(CityPlan.CellAt(FerrySquare.Fountain)))
            Assert.Equal(Draw(planned, cell), Draw(read, cell));

        static T Miss<T>() => throw new InvalidOperationException("It is not in stock");
        static int[] Draw(CityPlan plan, int cell) => [.. CellBuilder.Build(plan, cell).Layers.Select(static layer => layer.Mesh.VertexCount)];
    }

    [Fact]
    public void A_later_start_needs_no_source_and_the_host_builds_nothing_twice()
    {
        Build("delivered");
        Assert.Equal("delivered", Start(Greet));

        Build("built again");
        _source.IsReachable = false;

        Assert.Equal("delivered", Start(Greet));
        Directory.Delete(ClientCache, recursive: true);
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
                Start(Greet);
                Damage(ClientCache);
                break;
            case "half a catalogue":
                File.WriteAllText(catalogue, File.ReadAllText(catalogue)[..40]);
                break;
            default:
                File.WriteAllText(catalogue, File.ReadAllText(catalogue).Replace(Stock.Form.Stamp, "older"));
                break;
        }

        Assert.Equal("made here", Start(Greet));

        _source.IsReachable = true;
        Build("delivered");
        Assert.Equal("delivered", Start(Greet));
    }

    [Fact]
    public void A_bundle_that_the_host_has_built_again_arrives_although_its_bytes_differ()
    {
        Build("delivered");
        Damage(_bundles.Folder);
        Start(Greet); // keeps the catalogue, and refuses the bundle

        Build("built again");

        Assert.Equal("built again", Start(Greet));
    }

    private static string Greet(Stock stock) => stock.Get(Address, static () => "made here");

    private static void Damage(string folder)
    {
        var file = Directory.GetFiles(folder, "*.zip", SearchOption.AllDirectories).Single();
        var bytes = File.ReadAllBytes(file);
        bytes[bytes.Length / 3] ^= 1;
        File.WriteAllBytes(file, bytes);
    }

    private void Build(string greeting) => _bundles.Build(stock => [() => stock.Get(Address, () => greeting)]);

    private T Start<T>(Func<Stock, T> use)
    {
        using var client = new TestHost(options => options with { Http = _source, CacheFolder = ClientCache });
        client.Host.Assets.Source = "http://localhost";
        var stock = DeliveredStock.Of(client.Host);
        var fetching = stock.FetchAsync();
        client.RunUntil(() => fetching.IsCompleted);
        return use(stock);
    }

    /// <summary>A content network: it has files and nothing else.</summary>
    private sealed class FolderSource(string folder) : HttpMessageHandler
    {
        public bool IsReachable { get; set; } = true;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            var file = folder + request.RequestUri!.AbsolutePath;
            return !IsReachable ? throw new HttpRequestException("The cable is pulled")
                : Task.FromResult(File.Exists(file) ? new HttpResponseMessage { Content = new ByteArrayContent(File.ReadAllBytes(file)) } : new(HttpStatusCode.NotFound));
        }
    }
}
