using System.Reflection;
using System.Text.Json;
using Korvane.Game.API;
using Microsoft.AspNetCore.Http;

namespace Korvane.LocalWorld.API.Web;

/// <summary>What a request carries. If it can't be read, the request is refused before its handler runs.</summary>
internal sealed record Body<T>(T Value)
{
    public static async ValueTask<Body<T>?> BindAsync(HttpContext context, ParameterInfo _)
    {
        try
        {
            return await context.Request.ReadFromJsonAsync<T>(ApiJson.Options) is { } value ? new Body<T>(value) : null;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException)
        {
            return null;
        }
    }
}
