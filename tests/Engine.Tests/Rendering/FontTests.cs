namespace Engine.Tests.Rendering;

public class FontTests
{
    [Fact]
    public void LettersHaveTheirOwnWidths()
    {
        var font = Font.Regular;
        if (font.File == null) return; // a machine without fonts
        Assert.True(font.Advance('W') > 1.5f * font.Advance('i'));
        Assert.Equal(font.Advance('0'), font.Advance('7'));
        Assert.InRange(font.LineHeight, 1, 1.5f);
        Assert.True(font.Has('é') && font.Has('€'));
        Assert.False(font.Has(0x10FFFF));
        Assert.True(Font.Bold.Advance('m') > font.Advance('m'));
    }
}
