namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>A box that has come to rest, seen from the side.</summary>
/// <param name="Angle">Radians, to the left.</param>
public readonly record struct FlatBox(Vector2 Center, Vector2 Half, float Angle)
{
    public Vector2 Right => new(MathF.Cos(Angle), MathF.Sin(Angle));
    public Vector2 Up => new(-MathF.Sin(Angle), MathF.Cos(Angle));

    /// <summary>Counter-clockwise.</summary>
    public Vector2 Corner(int i)
    {
        var (right, up) = (Right * Half.X, Up * Half.Y);
        return Center + (i & 3) switch
        {
            0 => -right - up,
            1 => right - up,
            2 => right + up,
            _ => up - right,
        };
    }

    /// <summary>Outwards, of the side from this corner to the next.</summary>
    public Vector2 Normal(int side) => (side & 3) switch
    {
        0 => -Up,
        1 => Right,
        2 => Up,
        _ => -Right,
    };
}
