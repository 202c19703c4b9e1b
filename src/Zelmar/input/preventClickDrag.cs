namespace Zelmar;

/// <summary>A list that moves by its bar and the wheel, but not by pulling it.</summary>
public class preventClickDrag : ScrollView
{
    public override void OnDrag(PointerEvent pointer) { }
}
