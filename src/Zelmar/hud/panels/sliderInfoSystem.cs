namespace Zelmar;

/// <summary>Bars that show how long something lasts. They only show: nobody is told when one reaches its end.</summary>
public class sliderInfoSystem : Component
{
    public class sliderInfo
    {
        public string Name;
        public bool sliderInfoEnable = true;
        public bool decreaseSliderValue;
        public float sliderMaxValue;
        /// <summary>Per second.</summary>
        public float useSliderValueRate;
        public bool useUnscaledTime;
        public bool sliderActive;
        public Slider mainSlider;
        public SceneObject sliderGameObject;

        internal Routine sliderCoroutine;
    }

    public bool sliderInfoSystemEnabled = true;
    public List<sliderInfo> sliderInfoList = new();

    sliderInfo find(string sliderName) =>
        sliderInfoSystemEnabled && sliderInfoList.Find(timer => timer.Name == sliderName) is { sliderInfoEnable: true } found
            ? found
            : null;

    /// <summary>From its beginning, also when it is running.</summary>
    public void activateSliderByName(string sliderName)
    {
        if (find(sliderName) is not { } timer || !timer.mainSlider) return;
        timer.sliderActive = true;
        hudParts.show(timer.sliderGameObject, true);
        timer.mainSlider.MaxValue = timer.sliderMaxValue;
        timer.mainSlider.Value = timer.decreaseSliderValue ? timer.sliderMaxValue : 0;
        StopRoutine(timer.sliderCoroutine);
        timer.sliderCoroutine = StartRoutine(run(timer));
    }

    public void deactivateSliderByName(string sliderName)
    {
        if (find(sliderName) is not { } timer) return;
        hudParts.show(timer.sliderGameObject, false);
        StopRoutine(timer.sliderCoroutine);
        timer.sliderActive = false;
    }

    static IEnumerator run(sliderInfo timer)
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            // the real length of this step, not of the frame that it falls into
            var seconds = timer.useUnscaledTime ? Time.Delta * ZLM_Utils.getCurrentDeltaTime() : Time.Delta;
            timer.mainSlider.Value += (timer.decreaseSliderValue ? -1 : 1) * seconds * timer.useSliderValueRate;
        }
    }
}
