namespace Zelmar;

/// <summary>A pass over the finished picture of a camera.</summary>
public class cameraEffect : Component
{
    public bool useRenderEffect = true;

    /// <param name="mainCamera">Whose size counts; not always the one that drew the picture.</param>
    public virtual void renderEffect(ImagePass picture, Camera mainCamera) { }
}

/// <summary>Any material, as it is.</summary>
public class customCameraEffect : cameraEffect
{
    public Material mainMaterial;

    public override void renderEffect(ImagePass picture, Camera mainCamera)
    {
        if (mainMaterial) picture.Add(mainMaterial);
    }
}

/// <summary>Cuts the picture into square cells of one colour each.</summary>
public abstract class mosaicCameraEffect : cameraEffect
{
    public Shader mainShader;
    public bool useEffectColor;
    public Color effectColor = Color.White;
    public string blockCountName = "BlockCount";
    public string blockSizeName = "BlockSize";

    protected Material mainMaterial;

    protected void addMosaic(ImagePass picture, Vector2 cells, string tintName)
    {
        if (!mainMaterial) mainMaterial = new(mainShader);
        mainMaterial.SetVector(blockCountName, new(cells, 0, 0));
        mainMaterial.SetVector(blockSizeName, new(Vector2.One / cells, 0, 0));
        if (useEffectColor) mainMaterial.SetColor(tintName, effectColor);
        picture.Add(mainMaterial);
    }
}

public class pixelCameraEffect : mosaicCameraEffect
{
    /// <summary>Columns.</summary>
    public float BlockCount = 128;
    public string colorName = "_TintColor";

    public override void renderEffect(ImagePass picture, Camera mainCamera) =>
        addMosaic(picture, new(BlockCount, BlockCount / mainCamera.Aspect), colorName);
}

/// <summary>Each cell is drawn as a sprite, and is as many pixels high as that.</summary>
public class solidCameraEffect : mosaicCameraEffect
{
    public Texture mainTexture;
    public Color regularColor = Color.White;
    public string tintColorName = "_TintColor";
    public string sprTexName = "_SprTex";
    public string colorName = "_Color";

    public override void renderEffect(ImagePass picture, Camera mainCamera)
    {
        if (!mainTexture) return;
        addMosaic(picture, new Vector2(mainCamera.PixelWidth, mainCamera.PixelHeight) / mainTexture.Height, tintColorName);
        mainMaterial.SetColor(colorName, regularColor);
        if (mainMaterial.GetTexture(sprTexName) != mainTexture) mainMaterial.SetTexture(sprTexName, mainTexture);
    }
}
