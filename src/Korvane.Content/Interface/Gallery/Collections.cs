/*
 * Builds the three showrooms of the gallery. Each Exhibit gets a function in two stages: the outer
 * one prepares meshes or pictures, and the one it returns creates the scene objects from them.
 * Arrange then sets those objects out in rows around the origin. In the people's room, the list of
 * animators on show links the exhibits to the movement dropdown.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.Vehicles;
using Quillon;
using Quillon.Animation;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Content.Interface.Gallery;

/// <summary>All people, vehicles and items, one showroom for each.</summary>
internal static class Collections
{
    private const int CrowdSize = 7, Crowds = 3;

    /// <summary>Some of the strangers that the city invents, then everything that can be worn. They make any movement.</summary>
    public static Showroom People()
    {
        var host = Host.Current;
        var meshes = new PersonMeshes();
        var (men, women) = (new ClipBook(isWoman: false), new ClipBook(isWoman: true));
        // Only names that both clip books have are offered, so Move can look up the chosen one for
        // a man or a woman alike.
        Choice[] movements = [.. men.Names.Where(women.Has).Order().Select(name => new Choice(name, IsLiteral: true))];
        var movement = new Dropdown(movements, Array.FindIndex(movements, choice => choice.Text == "idle")) { Width = 240 };
        // Replaced whenever an exhibit's objects are built and read by Move, so a change of
        // movement reaches just the people now on show.
        var shown = new List<(SkeletonAnimator Animator, bool IsWoman)>();
        movement.Changed += _ => Move();

        var crowds = Enumerable.Range(1, Crowds).Select(seed => new Exhibit($"_galleryStrangers{seed}", () =>
        {
            // Created anew from the seed at each preparation, so an exhibit shows the same
            // strangers every time.
            var random = new Random(seed);
            return Dress([.. Enumerable.Range(0, CrowdSize).Select(_ => Crowd.Invent(random))]);
        }) { Note = "_galleryStrangersText" });
        var clothes = ItemCatalogue.All.Where(item => item.Effect is Clothes).Select(item =>
            new Exhibit(item.NameKey, () => Dress(WearersOf((Clothes)item.Effect!))) { Note = item.InfoKey });
        var room = new Showroom("_galleryPeople", yaw: 180, [.. crowds, .. clothes], movement);
        // Newly built people have not been given the chosen movement yet, so it is started again
        // for each exhibit.
        room.ExhibitShown += _ => Move();
        return room;

        Func<GameObject> Dress(PersonLook[] looks)
        {
            // Order is kept because dressed[i] is paired with looks[i] below. The meshes object is
            // used from several threads at once here.
            var dressed = looks.AsParallel().AsOrdered().Select(look => meshes.Dress(look)).ToArray();
            return () =>
            {
                GameObject[] people = [.. looks.Select((look, i) => PersonBuilder.Build(look, dressed[i], host.Time, i))];
                shown = [.. people.Zip(looks, (person, look) => (person.Get<SkeletonAnimator>(), look.IsWoman))];
                shown.ForEach(person => person.Animator.RootMoved = _ => { }); // they walk on the spot
                return Arrange(people, people.Length, new Vector2(0.85f));
            };
        }

        void Move() => shown.ForEach(person =>
            person.Animator.Base.Play(new ClipMotion((person.IsWoman ? women : men)[movements[movement.Selected].Text])));
    }

    public static Canvas Vehicles()
    {
        var meshes = new VehicleMeshes();
        var builder = new VehicleBuilder(meshes);
        Func<GameObject> Prepare(params FleetCar[] cars)
        {
            // The results are dropped: the builder holds the same meshes object, and this call
            // does the work on them before any car is built.
            Parallel.ForEach(cars, car => meshes.Get(car.Model, car.Livery));
            // Makes about twice as many columns as rows, since a cell is 3.6 wide but 8.5 deep.
            // Eight cars give 4 - 0.5 = 3.5, so 4 columns in 2 rows; one car gives 0.91, so 1
            // column.
            return () => Arrange([.. cars.Select(Build)], (int)Math.Ceiling(Math.Sqrt(cars.Length * 2.0) - 0.5), new Vector2(3.6f, 8.5f));
        }

        // A car without a livery takes its paint from its id, modulo the number of paints, so it
        // keeps the same colour each time.
        GameObject Build(FleetCar car) =>
            builder.Build(car.Model, car.Livery, car.Livery is null ? Paints.All[(int)car.Id % Paints.All.Count].Color : null);

        return new Showroom("_galleryVehicles", yaw: 145,
        [
            new("_bagAll", () => Prepare([.. Fleet.All])),
            .. Fleet.All.Select(car => new Exhibit($"_vehicle{car.Id}", () => Prepare(car))
            {
                Note = new Choice($"№ {car.Id} · {car.Model.TopSpeed} km/h · {car.Model.Tank} l", IsLiteral: true),
            }),
        ]);
    }

    public static Canvas Items()
    {
        var (models, materials) = (new ItemModels(), ItemMaterials.Create());
        var icon = new Image(size: 56);
        return new Showroom("_galleryItems", yaw: 25, [.. ItemCatalogue.All.Select(item => new Exhibit(item.NameKey, () =>
        {
            var (mesh, picture) = (models.Get(item.Id).Mesh, ItemIcons.Get(item.Id));
            return () =>
            {
                icon.Picture = picture;
                var thing = new GameObject(item.NameKey);
                thing.Add(new MeshRenderer(mesh, materials));
                // Puts the middle of the mesh over the origin and its lowest point at height 0: a
                // mesh that reaches down to -0.2 is raised by 0.2. Arrange adds to this position
                // and doesn't replace it.
                thing.Transform.LocalPosition = -(mesh.Bounds.Center with { Y = mesh.Bounds.Min.Y });
                return Arrange([thing], 1, default);
            };
        }) { Note = item.InfoKey })], icon);
    }

    /// <summary>One wearer for each of its first colours, men and women in turn where both may wear it.</summary>
    private static PersonLook[] WearersOf(Clothes clothes) => [.. Enumerable.Range(0, Math.Clamp(clothes.Colors.Count, 2, 5)).Select(i =>
        Crowd.Invent(new Random(i), clothes.Wearer == Wearer.Women || (clothes.Wearer != Wearer.Men && i % 2 == 1))
            .Wearing(clothes, i % clothes.Colors.Count))];

    /// <summary>In rows around the middle.</summary>
    private static GameObject Arrange(GameObject[] things, int columns, Vector2 spacing)
    {
        var all = new GameObject("Exhibit");
        // Half of the last column and row index. Five things in 3 columns give (2, 4 / 3 = 1) / 2
        // = (1, 0.5). Columns must be at least 1, or the division fails.
        var middle = new Vector2(columns - 1, (things.Length - 1) / columns) / 2;
        for (var i = 0; i < things.Length; i++)
        {
            // In that example the last thing, i = 4, is in column 1 and row 1, so it lands at (0,
            // 0.5) times the spacing. An unfinished last row is not centred.
            var place = (new Vector2(i % columns, i / columns) - middle) * spacing;
            things[i].Transform.LocalPosition += new Vector3(place.X, 0, place.Y);
            all.Add(things[i]);
        }

        return all;
    }
}
