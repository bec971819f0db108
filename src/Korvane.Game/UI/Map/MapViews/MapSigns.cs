using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Interface;
using Quillon.Interface.Drawing;
using Quillon.Interface.Text;
using Quillon.Maths;
using GameWorld = Korvane.Game.Constants.GameWorld;
using Path = Korvane.Game.UI.Map.PathService.Path;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>
/// Draws everything that lies on the ground of a map: territories, names, ways and signs. Signs stay upright and keep their
/// size, however the map is turned and scaled.
/// </summary>
public sealed class MapSigns : Widget
{
    private const float NameGap = 60, PlayerRadius = 14, LeastPlayerRadius = 8;
    private const int CoveredName = 100; // as bad as so many covered signs: neither of the two can be read

    /// <summary>Where a name goes when its place is taken, in its own widths and heights.</summary>
    private static readonly Vector2[] Steps = [.. from aside in (float[])[0, -0.5f, 0.5f] from line in (float[])[0, -1, 1, -2, 2, -3, 3] select new Vector2(aside, line)];

    private readonly List<(MapName Name, TextBlock Block)> _names = [];
    private Vector2 _middle;
    private float _heading;
    private Matrix3x2 _toMap = Matrix3x2.Identity;
    private IMapTarget? _left; // was selected before
    private float _growth, _leftGrowth; // of the selected one and of that; 0 is as large as all others
    private bool _hasMoving; // something of its own accord, so that it has to be painted each frame

    public BaseMapViewConfig Config { get; set; } = new();

    /// <summary>Nothing is copied: these are the lists of those who keep them. <see cref="Widget.Repaint"/> shows what has changed.</summary>
    public IReadOnlyList<IMapTarget> Targets { get; set; } = [];

    /// <summary>Who fights for the same territory as the player.</summary>
    public IReadOnlyList<IMapTarget> Fighters { get; set; } = [];

    public IReadOnlyList<Path> Paths { get; set; } = [];
    public GangService? Territories { get; set; }
    public List<Pointer> Goals { get; } = [];

    /// <summary>On this map only, such as the north of a small one.</summary>
    public List<IMapTarget> Own { get; } = [];

    /// <summary>Null before the spawn.</summary>
    public IMapTarget? Player { get; set; }

    /// <summary>It grows, and the one before shrinks.</summary>
    public IMapTarget? Selected
    {
        get;
        set
        {
            if (value == field)
                return;

            (_left, _leftGrowth, _growth, field) = (field, _growth, 0, value);
            Animate();
        }
    }

    /// <summary>Where important signs stay whose place lies beyond; null lets them go.</summary>
    public float? Rim { get; init; }

    /// <summary>What lies over the map; at the rim, signs keep clear of it.</summary>
    public IReadOnlyList<Widget> Plates { get; init; } = [];

    /// <summary>Metres around the player that their own sign may cover, or it would hide the next corner.</summary>
    public float PlayerReach { get; init; } = float.PositiveInfinity;

    public float SignSize { get; set => Set(ref field, value); } = 20;

    /// <summary>Canvas units for a metre.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The names that had room, around the pivot.</summary>
    internal List<(MapName Name, Vector2 At, Vector2 Size)> Written { get; } = [];

    /// <param name="middle">x and z in metres.</param>
    /// <param name="heading">Degrees from north to the right; that way is up.</param>
    public void Look(Vector2 middle, float scale, float heading)
    {
        if (_hasMoving)
            Repaint();
        if ((middle, scale, heading) == (_middle, Scale, _heading))
            return;

        (_middle, Scale, _heading) = (middle, scale, heading);
        _toMap = Matrix3x2.CreateTranslation(-middle) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(heading));
        Repaint();
    }

    /// <param name="names">The first ones keep their places, the others step aside for them.</param>
    public void SetNames(IReadOnlyList<MapName> names)
    {
        _names.Clear();
        foreach (var name in names)
            _names.Add((name, new TextBlock()));
        Write();
    }

    public Vector2 Project(Vector3 place) => Vector2.Transform(new(place.X, place.Z), _toMap);

    /// <summary>x and z of the place below a point around the pivot. Nobody gets to the hills round the city: there it is the nearest one at its edge.</summary>
    public Vector2 PlaceAt(Vector2 point) => Matrix3x2.Invert(_toMap, out var back)
        ? Vector2.Clamp(Vector2.Transform(point, back), GameWorld.WorldOrigin, GameWorld.WorldOrigin + new Vector2(GameWorld.Size))
        : _middle;

    /// <summary>The player's own one lies above all others.</summary>
    public IMapTarget? FindClicked(Vector2 point) =>
        Player is { } player && Vector2.Distance(Project(player.Position), point) <= FindPlayerRadius() ? player : FindSign(point, SignSize * 0.8f);

    /// <summary>The nearest sign that stands for a place, or the player.</summary>
    public IMapTarget? FindSign(Vector2 point, float radius)
    {
        IMapTarget? found = null;
        if (Player is { } player && Vector2.Distance(Project(player.Position), point) is var gap && gap <= radius)
            (found, radius) = (player, gap);
        foreach (var target in Targets)
        {
            if (!target.IsDisplayed || !target.IsStatic || Vector2.Distance(Project(target.Position), point) is var distance && distance > radius)
                continue;
            (found, radius) = (target, distance);
        }

        return found;
    }

    protected override void OnEnabled() => Host.Texts.Changed += Write;

    protected override void OnDisabled() => Host.Texts.Changed -= Write;

    protected override bool OnAnimate(float delta)
    {
        var (zoom, most) = (Config.InteractiveMarkerConfig, Config.InteractiveMarkerConfig.MaxScaleView - 1);
        _growth = Smooth.MoveTowards(_growth, most, most * delta / zoom.ZoomInDuration);
        _leftGrowth = Smooth.MoveTowards(_leftGrowth, 0, most * delta / zoom.ZoomOutDuration);
        Repaint();
        return _growth < most || _leftGrowth > 0;
    }

    protected override void OnPaint(DrawList list)
    {
        _hasMoving = false;
        var half = Rect.Size / 2 + new Vector2(SignSize);
        PaintTerritories(list);
        for (var i = 0; i < Paths.Count; i++)
            PaintLine(list, Paths[i], half.Length());
        PaintNames(list, half);
        PaintSigns(list, Targets, half);
        PaintSigns(list, Own, half);
        PaintSigns(list, Fighters, half);
        for (var i = 0; i < Goals.Count; i++)
        {
            if (!IsStoodFor(Goals[i].GetPosition(), i + 1, 0))
                PaintDot(list, ToRim(Project(Goals[i].GetPosition())));
        }

        for (var i = 0; i < Paths.Count; i++)
        {
            if (!IsStoodFor(Paths[i].TargetPosition, Goals.Count, i + 1))
                PaintSign(list, ToRim(Project(Paths[i].TargetPosition)), Icons.Get(MaterialIconKind.FlagCheckered), Config.GetPathConfig(Paths[i]).Color, SignSize * 1.2f);
        }

        if (Selected is { } chosen)
            PaintSign(list, Project(chosen.Position), chosen.Icon, chosen.IconColor, SignSize * (1 + _growth));
        if (Player is { } player)
            PaintPlayer(list, Project(player.Position), player.EulerAngles.Y - _heading);
    }

    private static void PaintDot(DrawList list, Vector2 at) =>
        list.Box(new Area(at - new Vector2(7), at + new Vector2(7)), Palette.Accent, Corners.Round, Palette.Night, 2);

    private static void PaintSign(DrawList list, Vector2 at, Picture icon, Color color, float size)
    {
        var (disc, sign) = (new Vector2(size / 2), new Vector2(MathF.Round(size * 0.31f)));
        list.Box(new Area(at - disc, at + disc), color, Corners.Round, Palette.Night, Math.Max(1.5f, size / 14));
        list.Picture(icon, new Area(at - sign, at + sign), Palette.Night);
    }

    /// <summary>On a dark disc, since signs of the same colour may lie below.</summary>
    private void PaintPlayer(DrawList list, Vector2 at, float angle)
    {
        var radius = FindPlayerRadius();
        var share = radius / PlayerRadius;
        list.Box(new Area(at - new Vector2(radius), at + new Vector2(radius)), Palette.Night.WithAlpha(0.8f), Corners.Round, Palette.Accent, 1.5f);
        using (list.Turn(at, angle))
        {
            list.Picture(Icons.Get(MaterialIconKind.Navigation), new Area(new Vector2(-10, -11) * share, new Vector2(10, 9) * share), Color.White);
        }
    }

    private float FindPlayerRadius() => Math.Clamp(PlayerReach * Scale, LeastPlayerRadius, PlayerRadius);

    private void PaintSigns(DrawList list, IReadOnlyList<IMapTarget> targets, Vector2 half)
    {
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            if (!target.IsDisplayed || target == Selected)
                continue;

            _hasMoving |= !target.IsStatic;
            var at = Project(target.Position);
            if (target.IsImportant && (IsStoodFor(target.Position, 0, 0) || IsStoodFor(target.Position, targets, i + 1)))
                continue;
            if (target.IsImportant)
                at = ToRim(at);
            if (MathF.Abs(at.X) < half.X && MathF.Abs(at.Y) < half.Y)
                PaintSign(list, at, target.Icon, target.IconColor, SignSize * (target == _left ? 1 + _leftGrowth : 1));
        }
    }

    private void PaintLine(DrawList list, Path path, float sight)
    {
        var look = Config.GetPathConfig(path);
        for (var i = 1; i < path.Points.Count; i++)
        {
            var (from, to) = (Project(path.Points[i - 1]), Project(path.Points[i]));
            if (from.Length() - Vector2.Distance(from, to) < sight)
                list.Line(from, to, look.Thickness, look.Color);
        }
    }

    private void PaintTerritories(DrawList list)
    {
        if (Territories is not { } territories)
            return;

        for (var i = 0; i < territories.Regions.Count; i++)
        {
            var region = territories.Regions[i];
            var isCaptured = territories.CaptureRegions.Contains(new(region.Id));
            _hasMoving |= isCaptured;
            GangRegionView.Paint(list, Project(region.Position), region.Size * Scale, -_heading, territories.GetRegionColor(region.Code),
                Config.GangRegionConfig, isCaptured ? Host.Time.Now : null);
        }
    }

    private void PaintNames(DrawList list, Vector2 half)
    {
        Written.Clear();
        foreach (var (name, block) in _names)
        {
            if (Scale < name.FromScale)
                continue;

            var at = Vector2.Transform(name.Place, _toMap);
            if (MathF.Abs(at.X) > half.X + NameGap || MathF.Abs(at.Y) > half.Y + NameGap)
                continue;

            if (FindRoom(at, block.Size, name) is not { } room)
                continue;

            at = room;
            Written.Add((name, at, block.Size));
            var color = name.Kind switch
            {
                MapNameKind.Street => Palette.Dim,
                MapNameKind.Water => Palette.Info.WithAlpha(0.8f),
                MapNameKind.Territory => Palette.Ink,
                _ => Palette.Ink.WithAlpha(Scale > 0.28f ? 0.4f : 0.85f),
            };
            using (list.Turn(at, name.Angle - _heading))
                list.Text(block, new Area(block.Size / -2, block.Size / 2), new TextPaint(color, 0.5f, Palette.Night.WithAlpha(0.8f)));
        }
    }

    /// <summary>
    /// Names step aside for the signs on them and for each other, as on a printed map. Those of roads stand there again and
    /// again, so that one may be left out: null. So is any that has room only on another one.
    /// </summary>
    private Vector2? FindRoom(Vector2 at, Vector2 size, in MapName name)
    {
        var (toName, best, fewest) = (ToName(name), at, int.MaxValue);
        foreach (var step in Steps)
        {
            var covered = CountCovered(at + step * size, size, toName);
            if (covered < fewest)
                (best, fewest) = (at + step * size, covered);
            if (fewest == 0)
                return best;
            if (name.Kind == MapNameKind.Street)
                return null;
        }

        return fewest < CoveredName ? best : null;
    }

    private Matrix3x2 ToName(in MapName name) => Matrix3x2.CreateRotation(float.DegreesToRadians(name.Angle - _heading));

    private int CountCovered(Vector2 at, Vector2 size, in Matrix3x2 toName) => CountSigns(at, size, toName) + (CoversName(at, size, toName) ? CoveredName : 0);

    private bool CoversName(Vector2 at, Vector2 size, in Matrix3x2 toName)
    {
        Matrix3x2.Invert(toName, out var toMap);
        foreach (var (other, otherAt, otherSize) in Written)
        {
            var (room, toOther) = ((otherSize + new Vector2(size.Y)) / 2, ToName(other));
            for (var along = (size.Y - size.X) / 2; along < size.X / 2; along += size.Y) // a letter stands for those beside it
            {
                var beside = Vector2.Abs(Vector2.Transform(at + Vector2.Transform(new(along, 0), toMap) - otherAt, toOther));
                if (beside.X < room.X && beside.Y < room.Y)
                    return true;
            }
        }

        return false;
    }

    private int CountSigns(Vector2 at, Vector2 size, Matrix3x2 toName)
    {
        var (count, room) = (0, (size + new Vector2(SignSize * 0.8f)) / 2);
        for (var i = 0; i < Targets.Count; i++)
            count += Targets[i].IsDisplayed && Covers(Targets[i].Position) ? 1 : 0;
        for (var i = 0; i < Paths.Count; i++)
            count += Covers(Paths[i].TargetPosition) ? 1 : 0;
        return count + (Player is { } player && Covers(player.Position) ? 1 : 0);

        bool Covers(Vector3 place)
        {
            var beside = Vector2.Transform(Project(place) - at, toName);
            return MathF.Abs(beside.X) < room.X && MathF.Abs(beside.Y) < room.Y;
        }
    }

    /// <summary>Beyond the rim one sign stands for all that lie that way, or they would cover the map: the one that counts most.</summary>
    /// <param name="goal">The first that counts more.</param>
    /// <param name="path">The first that counts more.</param>
    private bool IsStoodFor(Vector3 place, int goal, int path)
    {
        var at = Project(place);
        var rim = ToRim(at);
        if (rim == at)
            return false;

        for (; goal < Goals.Count; goal++)
        {
            if (IsAt(rim, Goals[goal].GetPosition()))
                return true;
        }

        for (; path < Paths.Count; path++)
        {
            if (IsAt(rim, Paths[path].TargetPosition))
                return true;
        }

        return false;
    }

    private bool IsStoodFor(Vector3 place, IReadOnlyList<IMapTarget> targets, int next)
    {
        var at = Project(place);
        var rim = ToRim(at);
        for (; rim != at && next < targets.Count; next++)
        {
            if (targets[next] is { IsImportant: true, IsDisplayed: true } other && IsAt(rim, other.Position))
                return true;
        }

        return false;
    }

    private bool IsAt(Vector2 rim, Vector3 place) => Vector2.Distance(rim, ToRim(Project(place))) < SignSize;

    private Vector2 ToRim(Vector2 at)
    {
        if (Rim is not { } rim)
            return at;

        var room = Rect.Size / 2 - new Vector2(rim);
        var beyond = Math.Max(MathF.Abs(at.X) / room.X, MathF.Abs(at.Y) / room.Y);
        at /= Math.Max(1, beyond);
        for (var i = 0; i < Plates.Count; i++)
        {
            var plate = Plates[i].Rect.World;
            var taken = new Area(Rect.ToLocal(plate.Min), Rect.ToLocal(plate.Max)).Grow(rim);
            if (Plates[i].Visible && taken.Contains(at))
                at = PassBy(at, taken, beyond > 1 ? room : null); // the next plate may lie there
        }

        return at;
    }

    /// <summary>To the nearer side of a plate in a corner.</summary>
    /// <param name="room">Half the size of the map, for a sign that has to stay at its rim.</param>
    internal static Vector2 PassBy(Vector2 at, in Area plate, Vector2? room)
    {
        var (isRight, isUpper) = (plate.Center.X > 0, plate.Center.Y > 0);
        var corner = room is { } rim ? new Vector2(isRight ? rim.X : -rim.X, isUpper ? rim.Y : -rim.Y) : at;
        var (aside, across) = (corner with { X = isRight ? plate.Min.X : plate.Max.X }, corner with { Y = isUpper ? plate.Min.Y : plate.Max.Y });
        return Vector2.Distance(at, aside) < Vector2.Distance(at, across) ? aside : across;
    }

    private void Write()
    {
        foreach (var (name, block) in _names)
        {
            var style = name.Kind is MapNameKind.Street or MapNameKind.Territory ? new TextStyle(11, FontWeight.SemiBold) : new TextStyle(14, FontWeight.SemiBold);
            block.Build(Host.Texts.Get(name.Key), style, markup: false, float.PositiveInfinity, 1, Interface.Glyphs);
        }

        Repaint();
    }
}
