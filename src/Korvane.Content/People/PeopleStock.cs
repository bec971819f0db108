using Quillon;

namespace Korvane.Content.People;

/// <summary>Dresses people on workers and keeps what others can wear too. One for each client.</summary>
public sealed class PeopleStock(Host host)
{
    private readonly PersonMeshes _meshes = new(host.Options.DataFolder);

    public async Task<GameObject> BuildAsync(PersonLook look)
    {
        var mesh = await host.Tasks.Run(() => _meshes.Dress(look));
        return PersonBuilder.Build(look, mesh, host.Time);
    }
}
