using Quillon.Tasks;

namespace Korvane.Content.People.Players;

/// <summary>Dresses the people of the city. Those who look alike share their meshes, as long as one of them is there.</summary>
public sealed class PlayerWardrobe(FrameTasks tasks, string cacheFolder)
{
    private readonly PersonMeshes _meshes = new(cacheFolder);
    private readonly Dictionary<string, WeakReference<Task<PersonMesh>>> _dressed = [];
    private Task _last = Task.CompletedTask;

    /// <summary>Somebody about whose clothes nobody has said anything.</summary>
    public Task<PersonMesh> DressStrangerAsync(uint number, bool isWoman) =>
        DressAsync(Crowd.Stranger(number, isWoman), isUrgent: false);

    /// <param name="isUrgent">Doesn't wait for the others.</param>
    public Task<PersonMesh> DressAsync(PersonLook look, bool isUrgent)
    {
        var name = $"{look with { Clothes = [] }} {string.Join(' ', look.Clothes.Select(static worn => worn.Garment.Id + worn.Color))}";
        if (_dressed.TryGetValue(name, out var known) && known.TryGetTarget(out var mesh))
            return mesh;

        mesh = MakeAsync(isUrgent ? Task.CompletedTask : _last, look);
        if (!isUrgent)
            _last = mesh;
        _dressed[name] = new(mesh);
        return mesh;
    }

    /// <summary>One after the other, since each takes all workers.</summary>
    private async Task<PersonMesh> MakeAsync(Task before, PersonLook look)
    {
        await before;
        return await tasks.Run(() => _meshes.Dress(look));
    }
}
