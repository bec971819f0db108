using Quillon.Tasks;

namespace Korvane.Content.People.Players;

/// <summary>Dresses the people of the city. There are so many looks that neighbours differ, and so few that they are soon made.</summary>
public sealed class PlayerWardrobe(FrameTasks tasks, string cacheFolder)
{
    private const int LooksOfEachKind = 20;

    private readonly PersonMeshes _meshes = new(cacheFolder);
    private readonly Dictionary<(int Number, bool IsWoman), Task<PersonMesh>> _dressed = [];
    private Task _last = Task.CompletedTask;

    public Task<PersonMesh> DressAsync(uint number, bool isWoman)
    {
        var look = ((int)(number % LooksOfEachKind), isWoman);
        if (!_dressed.TryGetValue(look, out var mesh))
            _last = _dressed[look] = mesh = MakeAsync(_last, look);
        return mesh;
    }

    /// <summary>One after the other, since each takes all workers.</summary>
    private async Task<PersonMesh> MakeAsync(Task before, (int Number, bool IsWoman) look)
    {
        await before;
        return await tasks.Run(() => _meshes.Dress(Crowd.Invent(new Random(look.Number), look.IsWoman)));
    }
}
