// The world of the engine is one for a process. So the tests of a project follow one another, and the projects run side by side.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
