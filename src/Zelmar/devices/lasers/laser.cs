using System.Collections;

namespace Zelmar;

/// <summary>A visible beam: its texture scrolls and its width pulses.</summary>
public class laser : Component
{
    public bool animateLaserEnabled = true;
    public float scrollSpeed = 0.09f;
    public float pulseSpeed = 0.28f;
    public float maxWidth = 0.1f;
    /// <summary>As a share of the greatest width.</summary>
    public float minWidth = 0.2f;

    public LineRenderer lRenderer;
    public Renderer mainRenderer;

    public float laserDistance;
    public float aniDir;
    public float aniFactor;

    protected override void OnCreate()
    {
        if (!lRenderer) lRenderer = GetComponent<LineRenderer>();
        if (!mainRenderer) mainRenderer = GetComponent<Renderer>();
    }

    /// <summary>One frame's worth.</summary>
    public void animateLaser()
    {
        if (!animateLaserEnabled || !lRenderer) return;
        lRenderer.StartWidth = lRenderer.EndWidth = aniFactor = maxWidth * MathF.Max(minWidth, Maths.PingPong(Time.Now * pulseSpeed, 1));

        var material = mainRenderer ? mainRenderer.Material : null;
        if (!material) return;
        material.TextureOffset += new Vector2(Time.Delta * aniDir * scrollSpeed, 0);
        material.TextureScale = material.TextureScale with { X = laserDistance * 0.1f };
    }

    /// <summary>Run once, so that no two beams look quite alike.</summary>
    public IEnumerator laserAnimation()
    {
        aniDir = aniDir * 0.9f + Chance.Range(0.5f, 1.5f) * 0.1f;
        yield return null;
        minWidth = minWidth * 0.8f + Chance.Range(0.1f, 1) * 0.2f;
    }
}
