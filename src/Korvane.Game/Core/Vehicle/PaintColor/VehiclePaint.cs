using Korvane.Game.UI.ColorPicker;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.PaintColor;

/// <summary>The vehicle's own copy of the paint, on every surface that wears any.</summary>
public sealed class VehiclePaint : Component
{
    private readonly List<(Renderer Renderer, int Slot)> _slots = [];
    private Material? _paintMaterial; // null until the model stands, and for a model without paint
    private Material? _reflectiveMaterial;
    private Texture? _ambientOcclusion; // the paint's own, unless the model has another; null without either

    public Color Color { get; private set; }
    public bool IsReflective { get; private set; }
    public Material? CurrentMaterial => IsReflective ? _reflectiveMaterial : _paintMaterial;

    /// <summary>Takes over all painted surfaces of the model.</summary>
    public void Initialize()
    {
        _slots.Clear();
        _paintMaterial = null;
        foreach (var renderer in Object.FindAllInChildren<Renderer>(includeInactive: true))
        {
            for (var slot = 0; slot < renderer.Materials.Length; slot++)
            {
                if (!renderer.Materials[slot].Name.Contains(Constants.Vehicles.VehiclePaintKeyword, StringComparison.OrdinalIgnoreCase))
                    continue;

                _paintMaterial ??= renderer.Materials[slot].Copy();
                _slots.Add((renderer, slot));
            }
        }

        IsReflective = false;
        _ambientOcclusion ??= _paintMaterial?.BaseMap;
        Shade();
        Wear(_paintMaterial);
    }

    /// <summary>The shadows in joints and corners, laid over whichever paint the vehicle wears.</summary>
    public void SetAmbientOcclusion(Texture texture)
    {
        _ambientOcclusion = texture;
        Shade();
    }

    /// <summary>Neither too dark nor too bright. Transparent black stands for no colour and changes nothing.</summary>
    public void SetColor(Color color)
    {
        if (_paintMaterial is null || color == default)
            return;

        Color = ColorLimits.Default.Clamp(color);
        CurrentMaterial!.BaseColor = Color;
    }

    /// <param name="reflective">Copied when the paint has none yet.</param>
    public void EnableReflectivePaint(Material reflective)
    {
        if (IsReflective || _paintMaterial is null)
            return;

        _reflectiveMaterial ??= reflective.Copy();
        _reflectiveMaterial.BaseColor = _paintMaterial.BaseColor;
        IsReflective = true;
        Shade();
        Wear(_reflectiveMaterial);
    }

    public void DisableReflectivePaint()
    {
        if (!IsReflective)
            return;

        _paintMaterial!.BaseColor = _reflectiveMaterial!.BaseColor;
        IsReflective = false;
        Shade();
        Wear(_paintMaterial);
    }

    private void Shade()
    {
        if (_ambientOcclusion is not null && CurrentMaterial is { } paint)
            paint.BaseMap = _ambientOcclusion;
    }

    private void Wear(Material? material)
    {
        if (material is null)
            return;

        foreach (var (renderer, slot) in _slots)
            renderer.SetMaterial(slot, material);
    }
}
