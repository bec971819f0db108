/*
 * Draws three styles of shop front as materials, each from one Tile in shares of its width and
 * height. Calls build up from the back, so frames come before their glass and handles last. All
 * three end as facades with the same Light.
 */
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Ground floors with shop windows, each as a bay with a door and one without. They are pale, for the shop to paint.</summary>
internal static class ShopWalls
{
    private const string Paint = "F2F0EC", Shadow = "BDBAB4", Brass = "FFF0B8", Wood = "6A4A34";
    private const float Light = 0.42f;

    public static Material Wooden(bool hasDoor)
    {
        var tile = new Tile(21, "E0DDD8", 0.5f).Noise(40, 0.06f, 0.4f).Box(0, 0, 1, 0.025f, "8A8884", 4).Box(0.04f, 0.125f, 0.96f, 0.785f, Paint, 5, 0.5f);
        var right = hasDoor ? 0.56f : 0.94f;
        // With a door the window stops at 0.56, which leaves a post before the door frame at
        // 0.585.
        tile.Box(0.07f, 0.04f, right - 0.01f, 0.11f, Shadow, -3, 0.5f).Glass(0.06f, 0.14f, right, 0.655f);
        // Five panes 0.164 wide with bars of 0.015 between; the last ends at 0.94, in line with a
        // window without a door. They run on above the door, which ends at 0.66.
        for (var pane = 0; pane < 5; pane++)
            tile.Glass(0.06f + pane * 0.179f, 0.672f, 0.224f + pane * 0.179f, 0.77f);
        if (hasDoor)
        {
            tile.Box(0.585f, 0, 0.945f, 0.66f, "6A6864", -6).Box(0.6f, 0.01f, 0.93f, 0.645f, Paint, -2, 0.5f).Box(0.64f, 0.04f, 0.89f, 0.17f, Shadow, -5, 0.5f);
            tile.Glass(0.64f, 0.21f, 0.89f, 0.61f).Box(0.612f, 0.24f, 0.628f, 0.33f, Brass, 12, 0.8f);
        }

        return tile.ToMaterial("Shop front", SurfaceKind.Facade, light: Light);
    }

    /// <summary>Glass from the floor up.</summary>
    public static Material Showcase(bool hasDoor)
    {
        var tile = new Tile(28, "A8A8A8", 0.75f).Box(0, 0, 1, 0.04f, "707070", 3, 0.6f).Glass(0.015f, 0.05f, 0.985f, 0.8f).Box(0, 0.63f, 1, 0.64f, "A8A8A8", 4, 0.7f);
        // Two leaves that meet at 0.5, with handles mirrored about that line. Without a door the
        // list is empty.
        foreach (var left in hasDoor ? (float[])[0.17f, 0.5f] : [])
            tile.Box(left, 0, left + 0.33f, 0.64f, Paint, 4, 0.7f).Glass(left + 0.02f, 0.04f, left + 0.31f, 0.62f).Box(left < 0.5f ? 0.45f : 0.538f, 0.2f, left < 0.5f ? 0.462f : 0.55f, 0.36f, Brass, 12, 0.8f);
        return tile.ToMaterial("Showcase", SurfaceKind.Facade, light: Light);
    }

    public static Material Arch(bool hasDoor)
    {
        var tile = new Tile(22, "E6DCC8").Bricks(4, 8, "C8BCA4", 0.08f, 2.6f, 5).Noise(70, 0.08f, 1);
        tile.Arch(0.1f, 0, 0.9f, 0.84f, 0.3f, "F2EAD9", 7).Arch(0.15f, 0, 0.85f, 0.8f, 0.27f, Wood, -14, 0.5f).Glass(0.19f, 0.585f, 0.81f, 0.775f, 0.19f).Box(0.493f, 0.585f, 0.507f, 0.78f, Wood, -6);
        if (hasDoor)
        {
            // The leaves leave a gap from 0.48 to 0.52, and both handles sit in it.
            foreach (var left in (float[])[0.2f, 0.52f])
                tile.Box(left, 0.03f, left + 0.28f, 0.16f, "543A28", -18).Glass(left, 0.2f, left + 0.28f, 0.55f).Box(left < 0.5f ? 0.482f : 0.506f, 0.23f, left < 0.5f ? 0.494f : 0.518f, 0.3f, "D9BE7C", 0, 0.8f);
        }
        else
        {
            tile.Box(0.15f, 0, 0.85f, 0.12f, "D0C4AC", 2).Glass(0.18f, 0.14f, 0.82f, 0.565f);
        }

        // The keystone overlaps the crown of the arch, so it is drawn after it.
        return tile.Box(0.46f, 0.79f, 0.54f, 0.87f, "F7F0E2", 13).ToMaterial("Arcade", SurfaceKind.Facade, light: Light);
    }
}
